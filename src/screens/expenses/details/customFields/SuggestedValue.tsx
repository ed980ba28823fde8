import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import type { CustomFieldValueModel } from '#/stores/customFields/customFieldModel';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  value: CustomFieldValueModel;
  onSelected: () => void;
}

/** A chip with a suggested value, which one tap selects. */
export function SuggestedValue({ value, onSelected }: Props) {
  const { t } = useTranslation();
  return (
    <Touchable hitSlop={6} onPress={onSelected} style={styles.chip}>
      <Text style={styles.label}>{`${t('common:hint')}: ${value.label}`}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    minHeight: 34,
    paddingHorizontal: 15,
    borderRadius: 30,
    backgroundColor: colors.light_neutral_1,
  },
  label: text(16, colors.dark_neutral_2),
});
