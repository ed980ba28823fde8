import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Assets } from '#/ui/assets/Assets';
import { Icon } from '#/ui/components/Icon';
import { Picture } from '#/ui/components/Picture';
import { RetryLine } from '#/ui/components/RetryLine';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { SearchBar } from '#/ui/lists/SearchBar';
import { colors } from '#/ui/theme/theme';

import { LocationListItem } from './LocationListItem';
import { SearchPredictions, type Prediction } from './SearchPredictions';

interface Props {
  goBack(): void;
  inputValue: string;
  onInputChange(text: string): void;
  autoFocus?: boolean;
  isStartingLocation: boolean;
  /** Pass this after a failed search to show a retry line. */
  onRetry?(): void;
  /** Whether a search is in flight. */
  isBusy?: boolean;
  listItems: Prediction[];
  onListItemPress(itemId: string): void;
  onPickCurrentLocation?(itemId: string): void;
  onPickOnMap?(itemId: string): void;
}

/**
 * A place search field with its results. While there are none, it offers the current location and
 * the map, if their handlers are given.
 */
export function PickLocationScreen({
  goBack,
  inputValue,
  onInputChange,
  autoFocus,
  isStartingLocation,
  onRetry,
  isBusy = false,
  listItems,
  onListItemPress,
  onPickCurrentLocation,
  onPickOnMap,
}: Props) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const hasOptions = Boolean(onPickCurrentLocation ?? onPickOnMap);
  return (
    <View style={[styles.screen, { paddingTop: top + 8 }]}>
      <View style={styles.header}>
        <Icon
          name="chevron-back"
          type="ionicon"
          label={t('common:back')}
          onPress={goBack}
          containerStyle={styles.back}
        />
        <SearchBar
          value={inputValue}
          onChangeText={onInputChange}
          autoFocus={autoFocus}
          placeholder={t(
            isStartingLocation ? 'expenses:perDiem.fromLocation' : 'expenses:perDiem.toLocation',
          )}
        />
      </View>
      <View style={styles.progress}>
        {isBusy && (
          <ActivityIndicator
            size="small"
            color={colors.activityIndicator}
            aria-label={t('common:loading')}
          />
        )}
      </View>
      {onRetry && <RetryLine onRetry={onRetry} />}
      {listItems.length > 0 || !hasOptions ? (
        <SearchPredictions predictions={listItems} onPress={onListItemPress} />
      ) : (
        <>
          {onPickCurrentLocation && (
            <LocationListItem
              itemId="currentLocation"
              text={t('expenses:mileage.currentLocation')}
              icon={<Picture source={Assets.Icons.Location} label="" style={styles.icon} />}
              onPress={onPickCurrentLocation}
            />
          )}
          {onPickOnMap && (
            <LocationListItem
              itemId="pickOnMap"
              text={t('expenses:mileage.pickOnMap')}
              icon={<Picture source={Assets.Icons.PickOnMap} label="" style={styles.icon} />}
              onPress={onPickOnMap}
            />
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 4, paddingRight: 15 },
  back: { width: TOUCH_SIZE, height: TOUCH_SIZE },
  // The spinner's space is reserved, so the rows don't shift just as the user taps one.
  progress: { height: 28, justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
