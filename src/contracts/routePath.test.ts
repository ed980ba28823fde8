/*
 * Checks that routePath encodes each value, leaves a slot as it is when its value is missing,
 * empty or 0, and doesn't fill slot-like text that came from a value: ":userId" ends up as
 * "%3AuserId".
 */
import { routePath } from '#/contracts/routePath';

const route = '/accounts/:accountId/users/:userId';

test.each([
  [undefined, '/accounts/:accountId/users/:userId'],
  [{ accountId: 'a b', userId: 'x/y' }, '/accounts/a%20b/users/x%2Fy'],
  [{ accountId: ':userId', userId: 42 }, '/accounts/%3AuserId/users/42'],
  [{ accountId: '', userId: 0 }, '/accounts/:accountId/users/:userId'],
])('%j fills the route as %s', (params, path) => {
  expect(routePath(route, params)).toBe(path);
});
