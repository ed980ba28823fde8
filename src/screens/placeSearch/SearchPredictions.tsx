import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';

import { LocationListItem } from './LocationListItem';

export interface Prediction {
  id: string;
  text: string;
}

interface Props {
  predictions: Prediction[];
  onPress(itemId: string): void;
}

export function SearchPredictions({ predictions, onPress }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FlatList
      data={predictions}
      keyExtractor={({ id }) => id}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingBottom: bottom }}
      renderItem={({ item: { id, text } }) => (
        <LocationListItem
          itemId={id}
          text={text}
          icon={<Picture source={Assets.Icons.PickOnMap} label="" style={styles.icon} />}
          onPress={onPress}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ icon: { width: 20, height: 20 } });
