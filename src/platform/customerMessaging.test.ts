import {
  setMessagingPushToken,
  signInToMessaging,
  signOutOfMessaging,
} from '#/platform/customerMessaging';

const mockCalls: string[] = [];
let mockUser: string | undefined;

jest.mock('expo-constants', () => ({
  expoConfig: { extra: { hasCustomerMessaging: true } },
}));
jest.mock('@intercom/intercom-react-native', () => ({
  __esModule: true,
  default: {
    isUserLoggedIn: async () => Boolean(mockUser),
    fetchLoggedInUserAttributes: async () => ({ userId: mockUser }),
    loginUserWithUserAttributes: async ({ userId }: { userId: string }) => {
      if (mockUser) throw new Error('Somebody is signed in');
      mockUser = userId;
      mockCalls.push(`in: ${userId}`);
    },
    logout: async () => {
      mockUser = undefined;
      mockCalls.push('out');
    },
    sendTokenToIntercom: async (token: string) => {
      mockCalls.push(`${token} for ${mockUser}`);
    },
  },
}));

const person = (id: string) => ({ id, email: `${id}@halden.example`, name: id });

it('never leaves one user the conversations of another', async () => {
  mockUser = 'oliver';
  signInToMessaging(person('maya'));
  setMessagingPushToken('token');
  signInToMessaging(person('maya'));
  signOutOfMessaging();
  signInToMessaging(person('priya'));
  while (mockUser !== 'priya') await new Promise(setImmediate);
  expect(mockCalls).toEqual(['out', 'in: maya', 'token for maya', 'out', 'in: priya']);
});
