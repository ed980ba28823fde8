/*
 * Shows one value beside an optional icon, and falls back to the placeholder, in its own colour,
 * when the value is undefined or empty. It is display only, so presses must be handled by whatever
 * contains it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/ui/components/Text';

import { dateTimePickerStyles as styles } from './dateTimePickerStyles';

interface Props {
  icon: ReactNode;
  value?: string;
  placeholder: string;
  isIconHidden?: boolean;
  isRightAligned?: boolean;
}

export function SingleValueField({
  icon,
  value,
  placeholder,
  isIconHidden,
  isRightAligned,
}: Props) {
  return (
    <View style={[styles.container, isRightAligned && styles.rightAlign]}>
      {!isIconHidden && <View style={styles.iconContainer}>{icon}</View>}
      <Text style={[styles.text, !value && styles.placeholder]} fontWeight="500">
        {value || placeholder}
      </Text>
    </View>
  );
}
