import { useTranslation } from 'react-i18next';

import type { CardWords } from '#/screens/cards/faces/CardLook';

/** For issuers that print in the user's language. */
export function useCardWords(): CardWords {
  const { t } = useTranslation();
  return {
    virtual: t('cards:virtualCard'),
    validThru: t('cards:validDate'),
    securityCode: t('cards:cvv'),
  };
}
