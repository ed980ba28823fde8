export interface HubEvent {
  event: string;
  data?: unknown;
}

export type HubListener = (payload: HubEvent) => void;

/** Tells what happens to the session: "auth" carries sign-ins and sign-outs, "system" the rest. */
export type HubChannel = 'auth' | 'system';

export class Hub {
  private readonly listeners: Record<HubChannel, Set<HubListener>> = {
    auth: new Set(),
    system: new Set(),
  };

  /** Returns what ends the listening. */
  listen(channel: HubChannel, listener: HubListener): () => void {
    this.listeners[channel].add(listener);
    return () => void this.listeners[channel].delete(listener);
  }

  dispatch(channel: HubChannel, payload: HubEvent) {
    for (const listener of [...this.listeners[channel]]) listener(payload);
  }
}
