import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

import { control } from './control/control';
import { DeviceEvents } from './control/DeviceEvents';
import { Faults } from './control/Faults';
import type { LoggedRequest } from './control/LoggedRequest';
import { LiveFeed } from './control/LiveFeed';
import { createApis, type Apis } from './domains/domains';
import { Call, parseBody, readBody } from './http/Call';
import { allowCrossOrigin, isFromThisMachine } from './http/origins';
import type { Page } from './http/page';
import { Refusal, Reply } from './http/Reply';
import { hostedSignIn } from './identity/hostedSignIn';
import { IdentityPool } from './identity/IdentityPool';
import { createRecords, type Records, type Scenario } from './state/records';

/** Only paths and queries matter. */
const ORIGIN = 'http://sandbox';

export interface SandboxOptions {
  /** 0, the default, takes any free port. */
  port?: number;
  /** Others than this machine reach the sandbox only with an address such as "0.0.0.0". */
  host?: string;
  scenario?: Scenario;
  /** What is served beside the APIs: the exported app, or the bundler behind a proxy. */
  page?: Page;
}

/** One running platform of its own. */
export class Sandbox {
  records: Records;
  requests: LoggedRequest[] = [];
  readonly faults = new Faults();
  readonly device = new DeviceEvents();
  readonly liveFeed = new LiveFeed();
  readonly identity = new IdentityPool(this);

  private readonly apis: Apis = createApis();
  private readonly server: Server;

  constructor(private readonly options: SandboxOptions) {
    this.records = createRecords(options.scenario);
    this.server = createServer((request, response) => void this.respond(request, response));
    this.server.on('upgrade', (request, socket, head) => {
      if (options.page?.upgrade) options.page.upgrade(request, socket, head);
      else socket.destroy();
    });
  }

  async listen() {
    const { port = 0, host = '127.0.0.1' } = this.options;
    await new Promise<void>((resolve, reject) => {
      this.server.once('error', reject);
      this.server.listen(port, host, resolve);
    });
    return this;
  }

  get url() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  reset(scenario?: Scenario) {
    this.records = createRecords(scenario);
    this.requests = [];
    this.faults.clear();
    this.device.reset();
    this.identity.reset();
  }

  async close() {
    await new Promise((resolve) => {
      this.server.close(resolve);
      this.server.closeAllConnections();
    });
  }

  private async respond(request: IncomingMessage, response: ServerResponse) {
    try {
      const address = request.url ?? '/';
      if (!URL.canParse(address, ORIGIN)) throw new Refusal(400, 'The address is not valid');
      const url = new URL(address, ORIGIN);
      allowCrossOrigin(request, response);
      const handle = this.handlerFor(url.pathname);
      if (!handle) {
        if (!this.options.page) throw new Refusal(404, 'This sandbox serves no page');
        await this.options.page.respond(request, response, url.pathname);
      } else if (request.method === 'OPTIONS') {
        response.writeHead(204).end();
      } else {
        (await handle(request, url)).send(response);
      }
    } catch (error) {
      replyTo(error).send(response);
    }
  }

  private handlerFor(path: string) {
    if (isBelow('/_control', path)) {
      return async (request: IncomingMessage, url: URL) => {
        if (!isFromThisMachine(request)) throw new Refusal(403, 'Only this machine may do that');
        // Whoever steers by hand, say with curl, rarely names a type.
        const type = 'application/json';
        return control.handle(await this.readCall(request, url, '/_control', type));
      };
    }
    const apis = { ...this.apis, '/identity': this.identity, '/oauth2': hostedSignIn };
    const api = Object.entries(apis).find(([prefix]) => isBelow(prefix, path));
    if (!api) return undefined;
    const [prefix, { handle }] = [api[0], { handle: api[1].handle.bind(api[1]) }];
    return (request: IncomingMessage, url: URL) => this.answer(request, url, prefix, handle);
  }

  /** Answers a call of the platform, and notes it. */
  private async answer(
    request: IncomingMessage,
    url: URL,
    prefix: string,
    handle: (call: Call) => Reply | Promise<Reply>,
  ) {
    const logged: LoggedRequest = {
      method: request.method ?? 'GET',
      path: url.pathname,
      query: queryOf(url),
      authorization: request.headers.authorization,
      status: 0,
      at: new Date().toISOString(),
    };
    this.requests.push(logged);
    let reply: Reply;
    try {
      const call = await this.readCall(request, url, prefix);
      logged.body = call.body;
      reply = await this.faults.answer(logged, async () => handle(call));
    } catch (error) {
      reply = replyTo(error);
    }
    logged.status = reply.status;
    return reply;
  }

  private async readCall(
    request: IncomingMessage,
    url: URL,
    prefix: string,
    bodyType = request.headers['content-type'] ?? '',
  ) {
    const rawBody = await readBody(request);
    const path = url.pathname.slice(prefix.length) || '/';
    return new Call(this, request, path, url.searchParams, rawBody, parseBody(bodyType, rawBody));
  }
}

export function createSandbox(options: SandboxOptions = {}) {
  return new Sandbox(options).listen();
}

function isBelow(prefix: string, path: string) {
  return path === prefix || path.startsWith(`${prefix}/`);
}

function queryOf({ searchParams }: URL): LoggedRequest['query'] {
  return Object.fromEntries(
    [...searchParams.keys()].map((name) => {
      const values = searchParams.getAll(name);
      return [name, values.length > 1 ? values : (values[0] ?? '')];
    }),
  );
}

function replyTo(error: unknown) {
  if (error instanceof Refusal) return Reply.json(error.body, error.status);
  console.error(error);
  return Reply.json({ message: 'The sandbox failed; its console says why' }, 500);
}
