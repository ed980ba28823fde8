import { codeToDescription } from '#/common/merchantCategories';

it.each([
  [742, 'Agricultural services'],
  [3000, 'Reserved for private use'],
  [3069, 'Reserved for private use'],
  [3070, 'Transportation'],
  [3071, 'Reserved for private use'],
  [4511, 'Transportation'],
  ['5411', 'Retail outlets'],
  [5812, 'Miscellaneous outlets'],
  [7011, 'Service providers'],
  [9950, 'Other'],
  [3019, undefined],
  ['0742', undefined],
  [0, undefined],
  [741, undefined],
  [9951, undefined],
  [5411.5, undefined],
])('%s is of the group %s', (code, group) => {
  expect(codeToDescription(code)).toBe(group);
});

it('knows 899 codes', () => {
  const codes = Array.from({ length: 10_000 }, (_, code) => code);
  expect(codes.filter(codeToDescription)).toHaveLength(899);
});
