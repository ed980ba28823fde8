import { useNavigation } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';

import { LinkButton } from '#/ui/components/LinkButton';

interface Options {
  onSave(): void;
  isDisabled: boolean;
  isSaving: boolean;
}

/** Saves what the screen holds, from its header. */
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
      />
    );
    navigation.setOptions({ headerRight });
  }, [navigation, title, isDisabled, isSaving]);
}
