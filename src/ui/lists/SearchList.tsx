/*
 * Keeps the search text in state and feeds it to both the search bar and the filter, so every
 * change renders the list again with the matching items.
 */
import { useState, type ReactElement } from 'react';

import { itemTextSearch } from './itemTextSearch';
import { PickList } from './PickList';
import { Search } from './Search';

interface Props<Item> {
  data: readonly Item[];
  getItemTextSearchByField(item: Item): string;
  getItemKey(item: Item): string;
  renderItem(item: Item): ReactElement;
}

/** A `PickList` that manages its own search text and filters the items by it. */
export function SearchList<Item>({
  data,
  getItemTextSearchByField,
  getItemKey,
  renderItem,
}: Props<Item>) {
  // Both undefined and the empty string left by the clear button skip the filter and show `data`
  // as it is.
  const [searchText, setSearchText] = useState<string>();
  return (
    <PickList
      data={searchText ? itemTextSearch(data, searchText, getItemTextSearchByField) : data}
      getItemKey={getItemKey}
      renderItem={renderItem}
      search={<Search searchText={searchText} onChange={setSearchText} />}
    />
  );
}
