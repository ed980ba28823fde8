import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { TextWithIcon } from '#/screens/placeSearch/TextWithIcon';
import { Assets } from '#/ui/assets/Assets';
import { Icon } from '#/ui/components/Icon';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { DateTimePicker } from '#/ui/forms/DateTimePicker';
import { DateTimePickerMode } from '#/ui/forms/DateTimePickerMode';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  placeholder: string;
  value: string;
  date?: Date;
  onPress(): void;
  onDateChange(date: Date): void;
  onDelete?(): void;
  error?: { message: string };
}

/** One stop of a per-diem trip: its place, date and time. */
export function PerDiemStop({
  placeholder,
  value,
  date,
  onPress,
  onDateChange,
  onDelete,
  error,
}: Props) {
  const { t } = useTranslation();
  return (
    <View>
      <TextWithIcon
        placeholder={placeholder}
        value={value}
        icon={<Picture source={Assets.Icons.PickOnMap} label="" style={styles.pin} />}
        onPress={onPress}
        onDelete={onDelete}
      />
      <DateTimePicker
        mode={DateTimePickerMode.DATE_TIME}
        label={`${value || placeholder}, ${t('common:date')}`}
        value={date}
        onChange={onDateChange}
        iconStyle={error && styles.wrongIcon}
        style={[styles.date, error && styles.wrong]}
      />
      {error && (
        <View style={styles.error} role="alert">
          <Icon name="error-outline" size={16} color={colors.danger_5} />
          <Text numberOfLines={1} style={styles.message}>
            {error.message}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pin: { width: 24, height: 24 },
  date: {
    paddingLeft: 20,
    paddingRight: 15,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  wrong: { borderBottomWidth: 2, borderBottomColor: colors.danger_4 },
  wrongIcon: { color: colors.danger_4 },
  error: { flexDirection: 'row', alignItems: 'center', gap: 5, padding: 15, paddingVertical: 8 },
  message: { ...text(12, colors.danger_5), flexShrink: 1 },
});
