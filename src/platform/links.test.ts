import { Linking } from 'react-native';

import { openLink } from './links';

test.each([
  ['https://parcels.example/track/1', true],
  ['http://parcels.example/track/1', false],
  ['intent://pay#Intent;scheme=bank;end', false],
  ['tel:+443069990000', false],
])('%s is opened: %s', async (address, isOpened) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await openLink(address).catch(() => undefined);
  expect(open.mock.calls).toEqual(isOpened ? [[address]] : []);
  open.mockRestore();
});
