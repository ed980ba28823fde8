import { StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';
import { useRestAfterWork } from '#/ui/components/useRestAfterWork';

interface Props {
  title: string;
  onClick: () => void;
  isBusy?: boolean;
}

/** A text button for the end of an `OnboardField` row. */
export function OnboardLink({ title, onClick, isBusy = false }: Props) {
  const isResting = useRestAfterWork(isBusy);
  return (
    <Touchable
      aria-label={title}
      disabled={isBusy || isResting}
      onPress={onClick}
      style={[styles.link, isBusy && styles.disabled]}
    >
      <Text style={OnboardStyles.inputFieldAction}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // The negative margins let the touch target be taller than the row without enlarging it.
  link: {
    justifyContent: 'center',
    minWidth: TOUCH_SIZE,
    height: TOUCH_SIZE,
    marginVertical: -3,
    marginLeft: 10,
  },
  disabled: { opacity: 0.5 },
});
