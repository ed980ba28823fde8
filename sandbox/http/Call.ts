import type { IncomingMessage } from 'node:http';

import type { Sandbox } from '../Sandbox';
import type { Account } from '#/contracts/records/accounts';
import { isMember } from '../state/people';
import { Refusal } from './Reply';

const MAX_BODY_BYTES = 30_000_000;

/** One request to the platform, with everything that a handler may want to know. */
export class Call<Body = unknown> {
  /** What the path template's parameters stand for; read them with `param`. */
  params: Record<string, string> = {};

  constructor(
    readonly sandbox: Sandbox,
    readonly request: IncomingMessage,
    /** The path below the API's prefix. */
    readonly path: string,
    readonly query: URLSearchParams,
    readonly rawBody: Buffer,
    /** The JSON body; undefined where there's none or where it's a form. */
    readonly body: Body,
  ) {}

  get method() {
    return this.request.method ?? 'GET';
  }

  get records() {
    return this.sandbox.records;
  }

  /** Who calls, by the bearer token. */
  get person() {
    return this.caller.person;
  }

  get caller() {
    return this.sandbox.identity.callerOf(this.request.headers.authorization);
  }

  /** The account that the call is about, of which the caller is a member. */
  get account(): Account {
    const id = this.params.accountId ?? this.query.get('accountId');
    if (!id) throw new Refusal(400, 'The call names no account');
    const account = this.records.accounts[id];
    if (!account || !isMember(this.person, id))
      throw new Refusal(403, 'Not a member of this account');
    return account;
  }

  param(name: string): string {
    const value = this.params[name];
    if (value === undefined) throw new Error(`The path has no parameter "${name}"`);
    return value;
  }

  /** The parts of a multipart upload. */
  async form() {
    try {
      const headers = { 'Content-Type': this.request.headers['content-type'] ?? '' };
      return await new Response(new Uint8Array(this.rawBody), { headers }).formData();
    } catch {
      throw new Refusal(400, 'The body is not a form');
    }
  }
}

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) throw new Refusal(413, 'The body is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

export function parseBody(type: string, rawBody: Buffer): unknown {
  if (rawBody.length === 0 || !/json|^$/.test(type)) return undefined;
  try {
    return JSON.parse(rawBody.toString('utf8'));
  } catch {
    throw new Refusal(400, 'The body is not valid JSON');
  }
}
