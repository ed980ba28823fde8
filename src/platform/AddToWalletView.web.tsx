import { StyleSheet, Text, View } from 'react-native';

import type { AddToWalletViewProps } from './AddToWalletView';

export function AddToWalletView({ label, style }: AddToWalletViewProps) {
  return (
    <View style={[styles.button, { minWidth: style.width, minHeight: style.height }]}>
      <Text style={styles.label}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: '#1f1f1f',
  },
  label: { color: '#fff', fontFamily: 'Inter', fontSize: 13, fontWeight: '600' },
});
