import { UserInfoStore } from './UserInfoStore';

test.each([
  ['7700900123', '+447700900123'],
  ['07700900123', '+447700900123'],
  ['447700900123', '+447700900123'],
  ['+44 (0)7700 900 123', '+447700900123'],
  ['+43 664 1234567', '+436641234567'],
  // An invalid number is passed on unchanged, for the server to reject.
  ['1', '+441'],
])('"%s", beside the code of Britain, is %s', (typed, phone) => {
  const store = new UserInfoStore(
    { updateUser: jest.fn(), sendPhoneVerificationCode: jest.fn() },
    { getDeviceCountry: () => undefined },
  );
  store.setPhoneNumber(typed);
  expect(store.fullPhone).toBe(phone);
});
