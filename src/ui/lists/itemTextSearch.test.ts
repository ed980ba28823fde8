/*
 * Checks that the search matches substrings and ignores case, but not accents: `jose` misses
 * `José`. Trailing spaces count too.
 */
import { itemTextSearch } from './itemTextSearch';

const names = ['Anna Smith', 'Bob', 'Joanne Brown', 'Anna-Maria Svensson', 'José', 'ÉCOLE'];

test.each([
  ['ANN', ['Anna Smith', 'Joanne Brown', 'Anna-Maria Svensson']],
  ['anna s', ['Anna Smith']],
  ['anna ', ['Anna Smith']],
  ['jose', []],
  ['école', ['ÉCOLE']],
  ['', names],
])('"%s" finds %j', (text, found) => {
  expect(itemTextSearch(names, text, (name) => name)).toEqual(found);
});
