/*
 * Draws the closed state of a select: a name, the chosen label or placeholder, a chevron and an
 * optional error. It holds no state and handles no press itself. The caller either wraps it in a
 * pressable or passes an overlay as `children`, which is rendered last so that it lies above the
 * texts and the icon.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { WithError } from '#/ui/forms/DetailsField';
import { DetailsRowStyles } from '#/ui/styles/DetailsRowStyles';
import { colors } from '#/ui/theme/theme';

interface Props {
  name: string;
  label?: string;
  placeholder?: string;
  /**
   * Decides only the colour of the text. The text itself comes from `label`, or from `placeholder`
   * when the label is missing or empty.
   */
  hasValue: boolean;
  isLastItem?: boolean;
  hideBorders?: boolean;
  isFocused?: boolean;
  /** The validation message shown below the row. */
  error?: string;
  /** An overlay that covers the row and receives its touches. */
  children?: ReactNode;
}

export function SelectRow({
  name,
  label,
  placeholder,
  hasValue,
  isLastItem,
  hideBorders,
  isFocused,
  error,
  children,
}: Props) {
  return (
    <WithError error={error}>
      <View
        style={[
          DetailsRowStyles.fieldContainer,
          isLastItem && DetailsRowStyles.fieldBorder,
          hideBorders && DetailsRowStyles.noBorder,
          isFocused && styles.focused,
        ]}
      >
        <Text style={[DetailsRowStyles.fieldName, styles.name, error && DetailsRowStyles.redText]}>
          {name}
        </Text>
        <Text
          style={[DetailsRowStyles.fieldInput, styles.value, !hasValue && styles.placeholder]}
          numberOfLines={1}
        >
          {label || placeholder}
        </Text>
        <Icon name="chevron-forward" type="ionicon" size={24} color={colors.light_neutral_4} />
        {children}
      </View>
    </WithError>
  );
}

/**
 * The negative offset equals the outline's width, so the focus ring is drawn inside the row and
 * does not cover its neighbours.
 */
const styles = StyleSheet.create({
  // A long label takes its room from the value instead of breaking within a word.
  name: { width: 'auto', minWidth: '35%', maxWidth: '60%' },
  value: { flex: 1, width: 'auto', marginLeft: 12, marginRight: 15, color: colors.dark_neutral_6 },
  placeholder: { color: colors.light_neutral_6 },
  focused: {
    outlineWidth: 2,
    outlineStyle: 'solid',
    outlineColor: colors.info_4,
    outlineOffset: -2,
  },
});
