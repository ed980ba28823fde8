import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Icon, type IconName } from '#/ui/components/Icon';
import { Touchable } from '#/ui/components/Touchable';
import { colors } from '#/ui/theme/theme';

interface Props {
  icon: IconName;
  label: string;
  onPress(): void;
  isDisabled?: boolean;
  /** Set this for toggle buttons. */
  isOn?: boolean;
  /** Highlights the button that leads to the next step. */
  isPrimary?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** An icon button for the dark camera and preview screens. */
export function CaptureButton({
  icon,
  label,
  onPress,
  isDisabled = false,
  isOn,
  isPrimary = false,
  style,
}: Props) {
  const color = isOn ? colors.primary_3 : colors.white;
  return (
    <Touchable
      aria-label={label}
      isSelected={isOn}
      disabled={isDisabled}
      onPress={() => onPress()}
      style={({ pressed }) => [
        styles.button,
        isPrimary && styles.primary,
        pressed && styles.pressed,
        isDisabled && styles.disabled,
        style,
      ]}
    >
      <Icon name={icon} size={28} color={isPrimary ? colors.dark_neutral_5 : color} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
  },
  primary: { backgroundColor: colors.primary_3 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.35 },
});
