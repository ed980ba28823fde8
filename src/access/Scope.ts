/**
 * The time that one user is signed in, or that one of their accounts is on the screen. What belongs to
 * it is kept here: the next one finds nothing of it, however late an answer comes.
 */
export class Scope {
  private readonly kept = new Map<object, unknown>();
  private readonly ends: (() => void)[] = [];

  /** What this owner keeps, made when it's first asked for. `end` is for what lives on by itself. */
  keep<T>(owner: object, create: () => T, end?: (kept: T) => void): T {
    // Only its owner has put it there.
    if (this.kept.has(owner)) return this.kept.get(owner) as T;
    const kept = create();
    this.kept.set(owner, kept);
    if (end) this.ends.push(() => end(kept));
    return kept;
  }

  end() {
    this.ends.forEach((end) => end());
  }
}
