import { StyleSheet } from 'react-native';

import { colors, fontFamily, text } from '#/ui/theme/theme';

export const FooterStyles = StyleSheet.create({
  container: { alignItems: 'center' },
  logo: { width: 152, height: 36 },
  text: { ...text(12), textAlign: 'center' },
  version: {
    color: colors.dark_neutral_1,
    fontFamily,
    textAlign: 'center',
    marginTop: 30,
    marginBottom: 40,
  },
});
