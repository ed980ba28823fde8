import { StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';

interface Props {
  title: string;
  onClick: () => void;
  isDisabled?: boolean;
}

/** Stands at the end of a field's row. */
export function OnboardLink({ title, onClick, isDisabled = false }: Props) {
  return (
    <Touchable
      aria-label={title}
      disabled={isDisabled}
      onPress={onClick}
      style={[styles.link, isDisabled && styles.disabled]}
    >
      <Text style={OnboardStyles.inputFieldAction}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Higher than the row, which keeps its height.
  link: {
    justifyContent: 'center',
    minWidth: TOUCH_SIZE,
    height: TOUCH_SIZE,
    marginVertical: -3,
    marginLeft: 10,
  },
  disabled: { opacity: 0.5 },
});
