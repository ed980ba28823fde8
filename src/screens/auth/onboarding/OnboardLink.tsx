import { Pressable, StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { Text } from '#/ui/components/Text';

interface Props {
  title: string;
  onClick: () => void;
  isDisabled?: boolean;
}

/** Stands at the end of a field's row. */
export function OnboardLink({ title, onClick, isDisabled = false }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={title}
      disabled={isDisabled}
      hitSlop={10}
      onPress={onClick}
      style={[styles.link, isDisabled && styles.disabled]}
    >
      <Text style={OnboardStyles.inputFieldAction}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ link: { marginLeft: 10 }, disabled: { opacity: 0.5 } });
