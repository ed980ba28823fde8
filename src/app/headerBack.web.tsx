import { HeaderBackButton } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { TOUCH_SIZE } from '#/ui/components/TouchTarget';

/** The button that is there by default has the name of the screen below, and "back" in English. */
export const headerBack = (label: string): NativeStackNavigationOptions => ({
  headerLeft: ({ canGoBack, href: _, ...props }) =>
    canGoBack && <BackButton {...props} accessibilityLabel={label} />,
});

function BackButton(props: ComponentProps<typeof HeaderBackButton>) {
  const { goBack } = useNavigation();
  return <HeaderBackButton {...props} onPress={goBack} style={styles.button} />;
}

const styles = StyleSheet.create({
  button: { width: TOUCH_SIZE, height: TOUCH_SIZE, marginHorizontal: 4, justifyContent: 'center' },
});
