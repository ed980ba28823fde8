import { setTimeout as wait } from 'node:timers/promises';

import { Reply } from '../http/Reply';
import type { LoggedRequest } from './LoggedRequest';

/** What befalls a call. */
export interface Mishap {
  /** Without one the call is only delayed. */
  status?: number;
  /** A text is a page, such as a gateway's. */
  body?: unknown;
  delayMs?: number;
  /**
   * The platform does what it's asked, but its answer gets lost on the way. If it's slow, it does so
   * when `catchUp` is called.
   */
  isCarriedOut?: boolean | 'late';
}

export interface Fault extends Mishap {
  method?: string;
  /** With `*` for any one segment. */
  path: string;
  /** How many calls it befalls; all of them when left out. */
  times?: number;
}

/** What goes wrong on demand. */
export class Faults {
  /** Decides on every call that none of the faults befalls. */
  chance?: (call: LoggedRequest) => Mishap | undefined;
  private faults: Fault[] = [];
  private late: (() => Promise<Reply>)[] = [];

  add(fault: Fault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
    this.chance = undefined;
  }

  async catchUp() {
    for (const handle of this.late.splice(0)) await handle();
  }

  /** The platform's answer to the call, or what becomes of it. */
  async answer(call: LoggedRequest, handle: () => Promise<Reply>): Promise<Reply> {
    const { status, body, delayMs, isCarriedOut } = this.mishapOf(call) ?? {};
    // Once the sandbox is closed, nothing waits for the answer.
    if (delayMs) await wait(delayMs, undefined, { ref: false });
    if (!status) return handle();
    if (isCarriedOut === 'late') this.late.push(handle);
    else if (isCarriedOut) await handle();
    if (typeof body === 'string') return Reply.html(body, status);
    return Reply.json(body === undefined ? { message: 'This fault was asked for' } : body, status);
  }

  private mishapOf(call: LoggedRequest): Mishap | undefined {
    const fault = this.faults.find((it) => befalls(it, call));
    if (!fault) return this.chance?.(call);
    if (fault.times !== undefined) fault.times -= 1;
    return fault;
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
