import { StyleSheet } from 'react-native';

import { text } from '#/ui/theme/theme';

export const sectionStyles = StyleSheet.create({
  description: { ...text(15), paddingHorizontal: 15, paddingBottom: 14 },
});
