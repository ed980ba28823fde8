import { mainApi } from '#/services/paths';
import { checkBody } from '../http/check';
import type { Apis } from './domains';

export function devices({ '/platform': platform }: Apis) {
  platform.on(mainApi.devices.persistToken, ({ records, person, body }) => {
    checkBody(body, { token: 'string' });
    records.devices[body.token] = { personId: person.id };
  });

  platform.on(mainApi.devices.removeToken, ({ records, person, body }) => {
    checkBody(body, { token: 'string' });
    if (records.devices[body.token]?.personId === person.id) delete records.devices[body.token];
  });
}
