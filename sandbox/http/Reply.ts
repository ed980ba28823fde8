import type { ServerResponse } from 'node:http';

type Headers = Record<string, string>;

/** An answer that isn't plain JSON with status 200, or says more than that. */
export class Reply {
  private constructor(
    readonly status: number,
    readonly headers: Headers,
    readonly body: string | Buffer | ((response: ServerResponse) => void),
  ) {}

  static json(value: unknown, status = 200) {
    const headers: Headers = { 'Content-Type': 'application/json; charset=utf-8' };
    return value === undefined
      ? new Reply(status === 200 ? 204 : status, {}, '')
      : new Reply(status, headers, JSON.stringify(value));
  }

  static html(page: string, status = 200) {
    return new Reply(status, { 'Content-Type': 'text/html; charset=utf-8' }, page);
  }

  static file(content: Buffer, type: string, headers: Headers = {}) {
    return new Reply(200, { 'Content-Type': type, ...headers }, content);
  }

  static redirect(address: string) {
    return new Reply(302, { Location: address }, '');
  }

  /** Server-sent events; `open` starts sending and returns what ends it when the listener leaves. */
  static events(open: (send: (event: ServerEvent) => void, hangUp: () => void) => () => void) {
    const headers = { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' };
    return new Reply(200, headers, (response) => {
      response.write(':\n\n');
      const hangUp = () => response.end();
      const close = open(({ id, event, data }) => {
        const lines = [
          id && `id: ${id}`,
          event && `event: ${event}`,
          `data: ${JSON.stringify(data)}`,
        ];
        response.write(`${lines.filter(Boolean).join('\n')}\n\n`);
      }, hangUp);
      response.on('close', close);
    });
  }

  send(response: ServerResponse) {
    response.writeHead(this.status, this.headers);
    if (typeof this.body === 'function') this.body(response);
    else response.end(this.body);
  }
}

export interface ServerEvent {
  id?: string;
  event?: string;
  data: unknown;
}

/** Thrown by a handler to refuse a call; a text becomes `{message}`. */
export class Refusal extends Error {
  readonly body: object;

  constructor(
    readonly status: number,
    body: string | object,
  ) {
    super(typeof body === 'string' ? body : JSON.stringify(body));
    this.body = typeof body === 'string' ? { message: body } : body;
  }
}
