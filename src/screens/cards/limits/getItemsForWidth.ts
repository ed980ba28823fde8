/** Splits the items into those that fit a line of so many characters, and the rest. */
export function getItemsForWidth(items: readonly string[], maxWidth: number, joinString: string) {
  let total = 0;
  const firstHidden = items.findIndex((item) => {
    total += item.length + joinString.length;
    return total > maxWidth;
  });
  const end = firstHidden < 0 ? items.length : firstHidden;
  return { visible: items.slice(0, end), hidden: items.slice(end) };
}
