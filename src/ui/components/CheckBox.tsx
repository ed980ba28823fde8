import { StyleSheet, View } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { TouchTarget } from '#/ui/components/TouchTarget';
import { colors } from '#/ui/theme/theme';

export interface CheckBoxProps {
  /** The accessibility label. */
  label: string;
  isChecked: boolean;
  onPress: () => void;
  isDisabled?: boolean;
  /** Shows the error style, for a required box that was left unchecked. */
  isInvalid?: boolean;
}

/** A controlled checkbox: the parent owns `isChecked`. */
export function CheckBox({ label, isChecked, onPress, isDisabled, isInvalid }: CheckBoxProps) {
  return (
    <View
      style={[
        styles.box,
        isInvalid && styles.invalid,
        isChecked && styles.checked,
        isDisabled && styles.disabled,
      ]}
    >
      {isChecked && <Icon name="check" size={14} />}
      <TouchTarget
        label={label}
        isChecked={isChecked}
        isDisabled={isDisabled}
        onPress={() => onPress()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 2,
    borderColor: colors.dark_neutral_6,
  },
  checked: { borderColor: colors.primary_4, backgroundColor: colors.primary_4 },
  invalid: { borderColor: colors.danger_4 },
  disabled: { opacity: 0.4 },
});
