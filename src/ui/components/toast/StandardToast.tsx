import { StyleSheet, View } from 'react-native';

import type { ToastRequest } from '#/platform/toast';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface StandardToastProps extends ToastRequest {
  borderColor: string;
  numberOfLines?: number;
}

/** The white toast with a coloured edge. */
export function StandardToast({ text1, borderColor, numberOfLines }: StandardToastProps) {
  return (
    <View style={[styles.box, { borderLeftColor: borderColor }]}>
      <Text style={text(15, colors.dark_neutral_5, '600')} numberOfLines={numberOfLines}>
        {text1}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '90%',
    minHeight: 56,
    justifyContent: 'center',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderLeftWidth: 5,
    borderRadius: 6,
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.16)',
  },
});
