/** Tells its listeners what happens from now on. */
export class Subject<T> {
  private readonly listeners = new Set<(value: T) => void>();

  /** Returns what ends the listening. */
  subscribe(listener: (value: T) => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  next(value: T) {
    for (const listener of [...this.listeners]) listener(value);
  }
}
