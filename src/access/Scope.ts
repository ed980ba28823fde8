import { observable } from 'mobx';

import { LatestRun } from '#/common/LatestRun';
import { Loaded } from '#/common/Loaded';

/**
 * Holds store state for as long as one user is signed in, or one account is current. The next user
 * or account gets a new scope, so it never sees the old state, even if a response arrives late.
 */
export class Scope {
  private readonly kept = new Map<object, object>();
  private readonly ends: (() => void)[] = [];

  /**
   * Returns the owner's observable state in this scope, creating it on first use. `end` runs when
   * the scope ends, to clean up things like timers and listeners.
   */
  keep<T extends object>(owner: object, create: () => T, end?: (fields: T) => void): T {
    // The cast is safe because each entry is written only by its owner.
    const kept = this.kept.get(owner) as T | undefined;
    if (kept) return kept;
    const fields = observable.object(create(), {}, { deep: false });
    this.kept.set(owner, fields);
    if (end) this.ends.push(() => end(fields));
    return fields;
  }

  /** A shorthand for `keep` when the owner's whole state is one value loaded from the server. */
  loaded<T>(owner: object): Loaded<T> {
    return this.keep(owner, () => ({ only: new Loaded<T>() })).only;
  }

  /** Cancels the loads in flight, dropping their results and errors, and runs the cleanups. */
  end() {
    const fields = [...this.kept.values()].flatMap((kept) => Object.values(kept));
    for (const field of fields) if (field instanceof LatestRun) field.cancel();
    this.ends.forEach((end) => end());
  }
}
