import { useTranslation } from 'react-i18next';

import type { CardWords } from '#/screens/cards/faces/CardLook';

/** Returns the labels of a card face in the user's language. */
export function useCardWords(): CardWords {
  const { t } = useTranslation();
  return {
    virtual: t('cards:virtualCard'),
    validThru: t('cards:validDate'),
    securityCode: t('cards:cvv'),
  };
}
