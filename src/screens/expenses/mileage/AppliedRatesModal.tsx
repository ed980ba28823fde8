import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { InfoModal } from '#/ui/components/InfoModal';

import { AppliedRatesTable, type AppliedRatesTableProps } from './AppliedRatesTable';

interface Props extends AppliedRatesTableProps {
  isVisible: boolean;
  onClose: () => void;
}

export function AppliedRatesModal({ isVisible, onClose, ...table }: Props) {
  const { t } = useTranslation();
  return (
    <InfoModal isVisible={isVisible} title={t('expenses:mileage.ratesApplied')} onClose={onClose}>
      <ScrollView>
        <AppliedRatesTable {...table} />
      </ScrollView>
    </InfoModal>
  );
}
