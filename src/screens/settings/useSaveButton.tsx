import { useNavigation } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { LinkButton } from '#/ui/components/LinkButton';

interface Options {
  onSave(): void;
  isDisabled: boolean;
  isSaving: boolean;
}

/** Adds a Save button to the screen's header. */
export function useSaveButton({ onSave, isDisabled, isSaving }: Options) {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const save = useEffectEvent(onSave);
  const title = t('common:save');

  useLayoutEffect(() => {
    const headerRight = () => (
      <LinkButton
        title={title}
        onClick={() => save()}
        isDisabled={isDisabled}
        isLoading={isSaving}
        containerStyle={styles.button}
      />
    );
    navigation.setOptions({ headerRight });
  }, [navigation, title, isDisabled, isSaving]);
}

const styles = StyleSheet.create({ button: { paddingHorizontal: 10 } });
