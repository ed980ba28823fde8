import { StyleSheet } from 'react-native';

import { Icon, type IconName, type IconType } from '#/ui/components/Icon';
import { colors } from '#/ui/theme/palette';

export const NAV_BUTTON_WIDTH = 54;

interface Props {
  name: IconName;
  type?: IconType;
  color?: string;
  onPress(): void;
  /** The accessibility label. */
  label: string;
}

export function NavButton({ name, type, color = colors.white, onPress, label }: Props) {
  return (
    <Icon
      name={name}
      type={type}
      size={28}
      color={color}
      onPress={onPress}
      label={label}
      style={styles.glyph}
      containerStyle={styles.target}
    />
  );
}

const styles = StyleSheet.create({
  target: { width: NAV_BUTTON_WIDTH, height: 60 },
  glyph: { lineHeight: 60, textAlign: 'center' },
});
