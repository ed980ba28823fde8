/** Returns the items whose text contains the search text, ignoring case. */
export function itemTextSearch<Item>(
  items: readonly Item[],
  text: string,
  getText: (item: Item) => string,
): Item[] {
  const wanted = text.toLowerCase();
  return items.filter((item) => getText(item).toLowerCase().includes(wanted));
}
