import { StyleSheet } from 'react-native';

import { copyText } from '#/platform/clipboard';
import { reportError } from '#/platform/crashReporting';
import { FittingText } from '#/ui/components/FittingText';
import { Icon } from '#/ui/components/Icon';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

/** Shows an email address and copies it to the clipboard when pressed. */
export function AddressBox({ address }: { address: string }) {
  return (
    <Touchable
      onPress={() => copyText(address).catch(reportError)}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      <FittingText style={styles.address} fontWeight="700">
        {address}
      </FittingText>
      <Icon name="copy-outline" type="ionicon" size={20} color={colors.dark_neutral_1} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: TOUCH_SIZE,
    maxWidth: '100%',
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: colors.light_neutral_1,
  },
  pressed: { backgroundColor: colors.light_neutral_3 },
  address: { ...text(16), flexShrink: 1, textAlign: 'center' },
});
