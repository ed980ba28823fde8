import { StyleSheet, View } from 'react-native';

import type { ToastRequest } from '#/platform/toast';
import { Icon, type IconName } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface StandardToastProps extends ToastRequest {
  /** The border colour and the `sign` icon indicate success or failure. */
  borderColor: string;
  sign: { name: IconName; color: string };
  numberOfLines?: number;
}

/** The white toast with a coloured edge. */
export function StandardToast({ text1, borderColor, sign, numberOfLines }: StandardToastProps) {
  return (
    <View style={[styles.box, { borderLeftColor: borderColor }]}>
      <Icon {...sign} type="ionicon" size={24} />
      <Text style={styles.text} fontWeight="600" numberOfLines={numberOfLines}>
        {text1}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '90%',
    maxWidth: 500,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 12,
    paddingRight: 16,
    borderLeftWidth: 5,
    borderRadius: 8,
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.16)',
  },
  text: { ...text(15, colors.dark_neutral_5), flex: 1 },
});
