import { View } from 'react-native';

import { Text } from '#/ui/components/Text';

import { RequestDataStyle as styles } from './RequestDetailStyles';

interface Props {
  label: string;
  value?: string;
  /** Truncates the value after this many lines. */
  valueLines?: number;
  valueColor?: string;
}

/** A row with a label and a value. */
export function FieldRow({ label, value, valueLines, valueColor }: Props) {
  return (
    <View style={styles.listItem}>
      <Text style={styles.label}>{label}</Text>
      <Text
        style={[styles.value, valueColor && { color: valueColor }]}
        fontWeight="500"
        numberOfLines={valueLines}
      >
        {value}
      </Text>
    </View>
  );
}
