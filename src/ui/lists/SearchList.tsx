import { useState, type ReactElement } from 'react';
import { FlatList, StatusBar, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { EmptyListItem } from './EmptyListItem';
import { itemTextSearch } from './itemTextSearch';
import { Search } from './Search';
import { Styles } from './Styles';

interface Props<Item> {
  data: readonly Item[];
  getItemTextSearchByField(item: Item): string;
  getItemKey(item: Item): string;
  renderItem(item: Item): ReactElement;
}

/** A list with a search bar of its own, from which one picks. */
export function SearchList<Item>({
  data,
  getItemTextSearchByField,
  getItemKey,
  renderItem,
}: Props<Item>) {
  const [searchText, setSearchText] = useState<string>();
  const insets = useSafeAreaInsets();
  const found = searchText ? itemTextSearch(data, searchText, getItemTextSearchByField) : data;

  return (
    <>
      <StatusBar barStyle="dark-content" />
      <FlatList
        data={found}
        keyExtractor={getItemKey}
        renderItem={({ item }) => renderItem(item)}
        ListHeaderComponent={
          <View style={Styles.listItem}>
            <Search searchText={searchText} onChange={setSearchText} />
          </View>
        }
        ListEmptyComponent={EmptyListItem}
        ListFooterComponent={<View style={{ height: insets.bottom }} />}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      />
    </>
  );
}
