import { StyleSheet, View } from 'react-native';

import { Button, type ButtonProps } from '#/ui/components/Button';

/** The full-width submit button of a sign-in or profile screen. */
export function OnboardSubmit(props: ButtonProps) {
  return (
    <View style={styles.row}>
      <Button isExpanded {...props} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignSelf: 'stretch', marginHorizontal: 20 } });
