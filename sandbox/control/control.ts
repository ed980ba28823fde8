import { endpoint } from '#/services/endpoint';
import { checkBody, isRecord } from '../http/check';
import { Refusal } from '../http/Reply';
import { Router } from '../http/Router';
import { complete, scenarios, type Records, type Scenario } from '../state/records';
import type { DeviceChange, Push } from './DeviceEvents';
import type { Fault } from './Faults';
import { merge } from './merge';

const PUSH_MOMENTS = ['opened', 'foreground', 'launch', 'background'];

/** What tests and developers do to the sandbox, under `/_control`. */
export const control = new Router();

control.on(
  endpoint<void, { scenario?: Scenario } | undefined>('POST', '/reset'),
  ({ sandbox, body }) => {
    const scenario = body?.scenario;
    if (scenario !== undefined && !Object.hasOwn(scenarios, scenario)) {
      throw new Refusal(400, `The scenarios are: ${Object.keys(scenarios).join(', ')}`);
    }
    sandbox.reset(scenario);
  },
  'anyone',
);

control.on(endpoint('GET', '/data'), ({ records }) => records, 'anyone');

control.on(
  endpoint<unknown, object>('PATCH', '/data'),
  ({ sandbox, body }) => {
    if (!isRecord(body)) throw new Refusal(400, 'The body must be a JSON object');
    sandbox.records = complete(merge(sandbox.records, body) as Records);
    return sandbox.records;
  },
  'anyone',
);

control.on(endpoint('GET', '/requests'), ({ sandbox }) => sandbox.requests, 'anyone');

control.on(
  endpoint<void, Fault>('POST', '/faults'),
  ({ sandbox, body }) => {
    checkBody(body, {
      method: 'string?',
      path: 'string',
      status: 'number?',
      delayMs: 'number?',
      times: 'number?',
    });
    if (body.status !== undefined && !(body.status >= 200 && body.status <= 599)) {
      throw new Refusal(400, '"status" must lie between 200 and 599');
    }
    sandbox.faults.add(body);
  },
  'anyone',
);

control.on(
  endpoint<void, Push>('POST', '/push'),
  ({ sandbox, body }) => {
    checkBody(body, { data: 'object', as: 'string' });
    if (!PUSH_MOMENTS.includes(body.as)) {
      throw new Refusal(400, `"as" must be one of: ${PUSH_MOMENTS.join(', ')}`);
    }
    sandbox.device.push(body);
  },
  'anyone',
);

control.on(
  endpoint<void, { name: string; data?: object }>('POST', '/live-event'),
  ({ sandbox, body }) => {
    checkBody(body, { name: 'string', data: 'object?' });
    sandbox.liveFeed.send(body.name, body.data);
  },
  'anyone',
);

control.on(
  endpoint<void, DeviceChange>('POST', '/device'),
  ({ sandbox, body }) => {
    checkBody(body, {
      appState: 'string?',
      online: 'boolean?',
      biometry: 'string?',
      openLink: 'string?',
      sharedFiles: 'array?',
    });
    sandbox.device.change(body);
  },
  'anyone',
);

control.on(
  endpoint('GET', '/device-events'),
  ({ sandbox, request }) => sandbox.device.listen(request.headers['last-event-id']?.toString()),
  'anyone',
);

control.on(
  endpoint('GET', '/users'),
  ({ records }) => ({
    people: Object.values(records.people).map((person) => ({
      email: person.email,
      password: person.password,
      smsCode: person.smsCode,
      securityCode: person.securityCode,
      note: person.note,
    })),
  }),
  'anyone',
);
