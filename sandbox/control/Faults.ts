import { setTimeout as wait } from 'node:timers/promises';

import { Reply } from '../http/Reply';

export interface Fault {
  method?: string;
  /** With `*` for any one segment. */
  path: string;
  /** Without one the call is only delayed. */
  status?: number;
  body?: unknown;
  delayMs?: number;
  /** How many calls it befalls; all of them when left out. */
  times?: number;
}

/** Trouble everywhere: calls take longer, and of each kind of call every so many fail. */
export interface Trouble {
  delayMs: number;
  failEvery: number;
  /** The same calls fail for the same seed, whatever comes in between. */
  seed: number;
}

/** What goes wrong on demand. */
export class Faults {
  trouble?: Trouble;

  private faults: Fault[] = [];
  private readonly counts = new Map<string, number>();

  add(fault: Fault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
    this.trouble = undefined;
    this.counts.clear();
  }

  /** Delays the call or answers it in the platform's place. */
  async replyTo(call: { method: string; path: string }): Promise<Reply | undefined> {
    const fault = this.faults.find((it) => befalls(it, call));
    if (!fault) return this.makeTrouble(call);
    if (fault.times !== undefined) fault.times -= 1;
    if (fault.delayMs) await wait(fault.delayMs);
    if (!fault.status) return undefined;
    const { body = { message: 'This fault was asked for' } } = fault;
    return Reply.json(body, fault.status);
  }

  private async makeTrouble({ method, path }: { method: string; path: string }) {
    if (!this.trouble) return undefined;
    const { delayMs, failEvery, seed } = this.trouble;
    const kind = `${method} ${path.replace(/[0-9a-f-]{36}/g, '*')}`;
    const count = (this.counts.get(kind) ?? 0) + 1;
    this.counts.set(kind, count);
    await wait(delayMs);
    const start = [...kind].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1e9, seed);
    if ((start + count) % failEvery) return undefined;
    return Reply.json({ message: 'This trouble was asked for' }, 503);
  }
}

function befalls(fault: Fault, { method, path }: { method: string; path: string }) {
  if (fault.times !== undefined && fault.times <= 0) return false;
  if (fault.method && fault.method.toUpperCase() !== method) return false;
  const wanted = fault.path.split('/');
  const segments = path.split('/');
  return (
    wanted.length === segments.length &&
    wanted.every((segment, index) => segment === '*' || segment === segments[index])
  );
}
