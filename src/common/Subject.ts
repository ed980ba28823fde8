/** A minimal event emitter. It does not replay past values to new listeners. */
export class Subject<T> {
  private readonly listeners = new Set<(value: T) => void>();

  /** Returns a function that unsubscribes the listener. */
  subscribe(listener: (value: T) => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  next(value: T) {
    for (const listener of [...this.listeners]) listener(value);
  }
}
