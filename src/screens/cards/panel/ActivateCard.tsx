import { useTranslation } from 'react-i18next';

import { Button } from '#/ui/components/Button';

interface Props {
  onActivate: () => void;
  disabled: boolean;
}

export function ActivateCard({ onActivate, disabled }: Props) {
  const { t } = useTranslation();
  return (
    <Button
      title={t('common:activateCard')}
      onClick={onActivate}
      isDisabled={disabled}
      containerStyle={{ marginHorizontal: 40, marginVertical: 24 }}
    />
  );
}
