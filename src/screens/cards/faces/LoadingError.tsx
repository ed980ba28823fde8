import { useTranslation } from 'react-i18next';

import { CreditCardStyles } from '#/screens/cards/cardStyles';
import { ButtonIcon } from '#/ui/components/ButtonIcon';
import { Text } from '#/ui/components/Text';

interface LoadingErrorProps {
  hasError: boolean;
  refresh?: () => void;
}

export function LoadingError({ hasError, refresh }: LoadingErrorProps) {
  const { t } = useTranslation();
  if (!hasError) return null;
  return (
    <>
      <ButtonIcon name="refresh" label={t('controls:tryAgain')} onPress={refresh} />
      <Text fontWeight="500" style={CreditCardStyles.error}>
        {t('cards:cardDetailsLoadingError')}
      </Text>
    </>
  );
}
