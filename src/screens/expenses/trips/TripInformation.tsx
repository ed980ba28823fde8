import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import type { MileageStop } from '#/contracts/records/mileage';
import { Assets } from '#/ui/assets/Assets';
import { InfoModal } from '#/ui/components/InfoModal';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { text } from '#/ui/theme/theme';

interface Props {
  stops: readonly MileageStop[];
  isVisible: boolean;
  onClose: () => void;
}

export function TripInformation({ stops, isVisible, onClose }: Props) {
  const { t } = useTranslation();
  return (
    <InfoModal
      isVisible={isVisible}
      title={t('expenses:mileage.tripInformation')}
      onClose={onClose}
    >
      <ScrollView contentContainerStyle={styles.stops}>
        {stops.map(({ id, label }, index) => (
          <Fragment key={id}>
            {index > 0 && <Picture source={Assets.Icons.SingleDot} label="" style={styles.icon} />}
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          </Fragment>
        ))}
      </ScrollView>
    </InfoModal>
  );
}

const styles = StyleSheet.create({
  stops: { paddingHorizontal: 20, paddingBottom: 20, gap: 8 },
  icon: { width: 14, height: 14 },
  label: text(14),
});
