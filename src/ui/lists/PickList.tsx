import type { ReactElement } from 'react';
import { FlatList, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { EmptyListItem } from './EmptyListItem';
import { Styles } from './Styles';

interface Props<Item> {
  data: readonly Item[];
  getItemKey(item: Item): string;
  renderItem(item: Item): ReactElement;
  search: ReactElement;
  /** Content rendered between the search bar and the rows. */
  header?: ReactElement | false;
  /** Rendered instead of the rows when the list is empty. */
  empty?: ReactElement | null;
}

/** A list of selectable rows below a search bar. */
export function PickList<Item>({
  data,
  getItemKey,
  renderItem,
  search,
  header,
  empty = <EmptyListItem />,
}: Props<Item>) {
  const insets = useSafeAreaInsets();
  return (
    <FlatList
      data={data}
      keyExtractor={getItemKey}
      renderItem={({ item }) => renderItem(item)}
      initialNumToRender={15}
      ListHeaderComponent={
        <>
          <View style={Styles.listItem}>{search}</View>
          {header}
        </>
      }
      ListEmptyComponent={empty}
      ListFooterComponent={<View style={{ height: insets.bottom }} />}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    />
  );
}
