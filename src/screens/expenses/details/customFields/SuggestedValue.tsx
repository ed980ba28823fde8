import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

import type { CustomFieldValueModel } from '#/stores/customFields/customFieldModel';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  value: CustomFieldValueModel;
  onSelected: () => void;
}

/** Chosen with one tap. */
export function SuggestedValue({ value, onSelected }: Props) {
  const { t } = useTranslation();
  return (
    <Pressable role="button" hitSlop={6} onPress={onSelected} style={styles.chip}>
      <Text style={styles.label}>{`${t('common:hint')}: ${value.label}`}</Text>
    </Pressable>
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
