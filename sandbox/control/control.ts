import { endpoint } from '#/services/endpoint';
import { payByCard, type CardPayment } from '../domains/cardPayments';
import { checkBody, isRecord, type Fields } from '../http/check';
import { Refusal } from '../http/Reply';
import { Router } from '../http/Router';
import { complete, scenarios, type Records, type Scenario } from '../state/records';
import type { DeviceChange, Push } from './DeviceEvents';
import type { Fault } from './Faults';
import { merge } from './merge';

/** What tests and developers do to the sandbox, under `/_control`. */
export const control = new Router();

control.on(
  endpoint<void, { scenario?: Scenario } | undefined>('POST', '/reset'),
  ({ sandbox, body = {} }) => {
    checkOnly(body, { scenario: 'string?' });
    const { scenario } = body;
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
    const { records } = sandbox;
    const misfit = Object.keys(body).find(
      (it) => !Object.hasOwn(records, it) || !isRecord(body[it]),
    );
    if (misfit !== undefined) {
      const names = Object.keys(records).join(', ');
      throw new Refusal(400, `"${misfit}" must hold an object, and be one of: ${names}`);
    }
    sandbox.records = complete(merge(records, body) as Records);
    return sandbox.records;
  },
  'anyone',
);

control.on(endpoint('GET', '/requests'), ({ sandbox }) => sandbox.requests, 'anyone');

control.on(
  endpoint<void, Fault>('POST', '/faults'),
  ({ sandbox, body }) => {
    checkOnly(body, {
      method: 'string?',
      path: 'string',
      status: 'number?',
      body: 'any',
      delayMs: 'number?',
      isCarriedOut: 'boolean?',
      times: 'number?',
    });
    if (!body.path.startsWith('/')) throw new Refusal(400, '"path" must begin with "/"');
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
    checkOnly(body, { data: 'object', as: 'string' });
    checkChoice('as', body.as, ['opened', 'foreground', 'launch', 'background']);
    sandbox.device.push(body);
  },
  'anyone',
);

control.on(
  endpoint<string, CardPayment>('POST', '/card-payment'),
  ({ sandbox, body }) => {
    checkOnly(body, { cardId: 'string', merchant: 'string', amount: 'number' });
    return payByCard(sandbox, body);
  },
  'anyone',
);

control.on(
  endpoint<void, { name: string; data?: object }>('POST', '/live-event'),
  ({ sandbox, body }) => {
    checkOnly(body, { name: 'string', data: 'object?' });
    sandbox.liveFeed.send(body.name, body.data);
  },
  'anyone',
);

control.on(
  endpoint<void, DeviceChange>('POST', '/device'),
  ({ sandbox, body }) => {
    checkOnly(body, {
      appState: 'string?',
      online: 'boolean?',
      biometry: 'string?',
      wallets: 'object?',
      openLink: 'string?',
      sharedFiles: 'array?',
    });
    checkChoice('appState', body.appState, ['active', 'background']);
    checkChoice('biometry', body.biometry, ['None', 'FaceID', 'TouchID']);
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

/** A misspelt name would otherwise do nothing, without a word. */
function checkOnly(body: unknown, fields: Fields) {
  checkBody(body, fields);
  const stranger = Object.keys(body as object).find((name) => !Object.hasOwn(fields, name));
  if (stranger === undefined) return;
  throw new Refusal(400, `There is no "${stranger}", only: ${Object.keys(fields).join(', ')}`);
}

function checkChoice(name: string, value: string | undefined, choices: string[]) {
  if (value === undefined || choices.includes(value)) return;
  throw new Refusal(400, `"${name}" must be one of: ${choices.join(', ')}`);
}
