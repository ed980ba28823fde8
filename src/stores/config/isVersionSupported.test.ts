import { isVersionSupported } from '#/stores/config/isVersionSupported';

it.each([
  ['1.2.0', '1.2.0', true],
  ['1.10.0', '1.9.3', true],
  ['1.9.3', '1.10.0', false],
  ['2.0', '1.9.9', true],
  ['1.2', '1.2.0', true],
  ['1.2', '1.2.1', false],
  ['1.2.1', '1.2', true],
  ['1.2.0', '', true],
  ['', '1.2.0', true],
  ['1.2.0', 'soon', true],
])('"%s" where "%s" is needed: %s', (version, oldest, isSupported) => {
  expect(isVersionSupported(version, oldest)).toBe(isSupported);
});
