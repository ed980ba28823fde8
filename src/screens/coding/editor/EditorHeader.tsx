import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { LinkButton } from '#/ui/components/LinkButton';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

interface Props {
  isSaving: boolean;
  onBack(): void;
  onSave(): void;
}

export function EditorHeader({ isSaving, onBack, onSave }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.bar}>
      <Text style={styles.title} fontWeight="700" numberOfLines={1} role="heading">
        {t('expenses:details')}
      </Text>
      <LinkButton title={t('common:back')} onClick={onBack} containerStyle={styles.action} />
      <LinkButton
        title={t('common:save')}
        onClick={onSave}
        isLoading={isSaving}
        containerStyle={styles.action}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    marginBottom: 10,
  },
  title: { ...text(17), position: 'absolute', left: 90, right: 90, textAlign: 'center' },
  // The focus ring is inset, because the sheet's edge would clip it.
  action: { minWidth: 44, minHeight: 44, paddingHorizontal: 20, outlineOffset: -2 },
});
