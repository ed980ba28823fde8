import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ToastRequest } from '#/platform/toast';
import { StandardToast } from '#/ui/components/toast/StandardToast';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export type ToastConfig = Partial<Record<ToastRequest['type'], (toast: ToastRequest) => ReactNode>>;

export const toastConfig = {
  basic: ({ text1 }: ToastRequest) => (
    <View style={styles.basic}>
      <Text style={text(16, colors.white)} fontWeight="600">
        {text1}
      </Text>
    </View>
  ),
  multiline: (toast: ToastRequest) => (
    <StandardToast
      {...toast}
      borderColor="orange"
      sign={{ name: 'alert-circle', color: colors.warning_5 }}
      numberOfLines={2}
    />
  ),
} satisfies ToastConfig;

const styles = StyleSheet.create({
  basic: {
    width: '90%',
    maxWidth: 500,
    justifyContent: 'center',
    padding: 15,
    borderRadius: 8,
    backgroundColor: colors.dark_neutral_6,
  },
});
