import { observable } from 'mobx';

import { LatestRun } from '#/common/LatestRun';
import { Loaded } from '#/common/Loaded';

/**
 * The time that one user is signed in, or that one of their accounts is on the screen. What belongs to
 * it is kept here: the next one finds nothing of it, however late an answer comes.
 */
export class Scope {
  private readonly kept = new Map<object, object>();
  private readonly ends: (() => void)[] = [];

  /** The owner's fields, as they have been since it first asked. `end` is for what lives on by itself. */
  keep<T extends object>(owner: object, create: () => T, end?: (fields: T) => void): T {
    // Only its owner has put it there.
    const kept = this.kept.get(owner) as T | undefined;
    if (kept) return kept;
    const fields = observable.object(create(), {}, { deep: false });
    this.kept.set(owner, fields);
    if (end) this.ends.push(() => end(fields));
    return fields;
  }

  /** For an owner that asks the platform for one thing alone. */
  loaded<T>(owner: object): Loaded<T> {
    return this.keep(owner, () => ({ only: new Loaded<T>() })).only;
  }

  /** Nobody waits for its loads any more, nor wants to hear that they have failed. */
  end() {
    const fields = [...this.kept.values()].flatMap((kept) => Object.values(kept));
    for (const field of fields) if (field instanceof LatestRun) field.cancel();
    this.ends.forEach((end) => end());
  }
}
