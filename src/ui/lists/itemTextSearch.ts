/** The items whose text contains the search text, upper and lower case alike. */
export function itemTextSearch<Item>(
  items: readonly Item[],
  text: string,
  getText: (item: Item) => string,
): Item[] {
  const wanted = text.toLowerCase();
  return items.filter((item) => getText(item).toLowerCase().includes(wanted));
}
