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

/** What goes wrong on demand. */
export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
  }

  /** Delays the call or answers it in the platform's place. */
  async replyTo(call: { method: string; path: string }): Promise<Reply | undefined> {
    const fault = this.faults.find((it) => befalls(it, call));
    if (!fault) return undefined;
    if (fault.times !== undefined) fault.times -= 1;
    if (fault.delayMs) await wait(fault.delayMs);
    if (!fault.status) return undefined;
    const { body = { message: 'This fault was asked for' } } = fault;
    return Reply.json(body, fault.status);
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
