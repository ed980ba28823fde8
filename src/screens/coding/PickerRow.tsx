import { StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { RowButton } from '#/ui/lists/RowButton';
import { Styles } from '#/ui/lists/Styles';
import { colors as palette } from '#/ui/theme/palette';
import { colors } from '#/ui/theme/theme';

interface Props {
  title: string;
  onPress(): void;
  /** Whether the row opens a sub-level instead of being selectable. */
  isParent?: boolean;
  isSelected?: boolean;
  isDisabled?: boolean;
  /** The row's indentation level. */
  level?: number;
}

export function PickerRow({
  title,
  onPress,
  isParent = false,
  isSelected = false,
  isDisabled = false,
  level = 0,
}: Props) {
  return (
    <RowButton
      title={title}
      titleLines={1}
      onPress={onPress}
      isDisabled={isDisabled}
      isSelected={isParent || isDisabled ? undefined : isSelected}
      style={Styles.listItem}
      titleStyle={[Styles.buttonText, isDisabled && Styles.disabled, { marginLeft: 15 * level }]}
      right={
        isParent ? (
          <Icon
            name="chevron-forward"
            type="ionicon"
            size={20}
            color={colors.light_neutral_4}
            containerStyle={styles.icon}
          />
        ) : (
          isSelected && (
            <Icon name="done" size={20} color={palette.blue} containerStyle={styles.icon} />
          )
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  // The icon matches the title's height, so that all rows are equally tall.
  icon: { ...Styles.icon, height: 20 },
});
