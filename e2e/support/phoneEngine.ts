/**
 * Takes away what the phones' engine lacks, so that tests in another one meet the faults that people
 * would. Runs in the page as well: it can't refer to anything outside. `structuredClone` stays, because
 * Expo brings one along.
 */
export function removeWhatPhonesLack() {
  const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  const typedArrays = Object.getPrototypeOf(Uint8Array.prototype);
  const lacking: [object, string][] = [
    [Intl.DateTimeFormat.prototype, 'formatToParts formatRange formatRangeToParts'],
    [Intl.NumberFormat.prototype, 'formatToParts formatRange formatRangeToParts'],
    [Intl, 'RelativeTimeFormat ListFormat DisplayNames Segmenter Locale DurationFormat'],
    [Intl, 'supportedValuesOf'],
    [Object, 'groupBy'],
    [Map, 'groupBy'],
    [Promise, 'withResolvers try'],
    [Array, 'fromAsync'],
    [Array.prototype, 'toSorted'],
    [typedArrays, 'toSorted toReversed with'],
    [globalThis, 'Atomics SharedArrayBuffer'],
    [globalThis, 'Iterator'],
    // Without it mobx-react-lite disposes of abandoned renders by a timer, as it does on phones.
    [globalThis, 'FinalizationRegistry'],
    [iterators, 'map filter take drop flatMap reduce toArray forEach some every find'],
  ];
  for (const [owner, names] of lacking) {
    for (const name of names.split(' ')) Reflect.deleteProperty(owner, name);
  }

  globalThis.RegExp = new Proxy(RegExp, {
    apply(_target, _self, [pattern, flags]) {
      return new RegExp(pattern, flags);
    },
    construct(target, given, newTarget) {
      if (String(given[1]).includes('v')) throw new SyntaxError('Invalid flags');
      return Reflect.construct(target, given, newTarget);
    },
  });
}
