import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { formatDate } from '#/i18n/dates';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  /** The day, written with the pattern of "common:time.dateFormat". */
  sectionDate: string;
  isSelectable?: boolean;
  isChecked?: boolean;
  /** Called with the day and whether it was checked before the press. */
  onSelect?(sectionDate: string, isChecked: boolean): void;
}

/** The header of one day in a list; where days can be selected, with a check box. */
export function SectionListHeader({
  sectionDate,
  isSelectable = false,
  isChecked = false,
  onSelect,
}: Props) {
  const { t } = useTranslation();
  const pattern = t('common:time.dateFormat');
  const yesterday = new Date();
  yesterday.setDate(yesterday.getDate() - 1);

  let label = sectionDate;
  if (sectionDate === formatDate(new Date(), pattern)) label = t('common:time.today');
  else if (sectionDate === formatDate(yesterday, pattern)) label = t('common:time.yesterday');

  return (
    <View style={styles.row}>
      {isSelectable && (
        <Pressable
          role="checkbox"
          aria-checked={isChecked}
          aria-label={label}
          hitSlop={13}
          onPress={() => onSelect?.(sectionDate, isChecked)}
          style={[styles.box, isChecked && styles.checked]}
        >
          {isChecked && <Icon name="check" size={14} color={colors.dark_neutral_6} />}
        </Pressable>
      )}
      <Text style={styles.label} fontWeight="600" headingLevel={2}>
        {label.toUpperCase()}
      </Text>
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 15,
    backgroundColor: colors.white,
  },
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
  label: text(12, colors.light_neutral_6),
  line: { flex: 1, height: 1, backgroundColor: colors.light_neutral_2 },
});
