import { randomUUID } from 'node:crypto';

import { Refusal, Reply } from '../http/Reply';

interface Listener {
  key: string;
  accountIds: string[];
  /** Who authorised the stream; events wait until somebody has. */
  personId?: string;
  send: (message: object) => void;
  hangUp: () => void;
  waiting: { message: object; personId?: string }[];
}

const PING_EVERY_MS = 4000;

/**
 * The stream of what happens in a user's accounts. It opens without a token and asks for
 * authorisation: until the listener has posted the key back, events wait.
 */
export class LiveFeed {
  private readonly listeners = new Set<Listener>();

  open(accountIds: string[]) {
    return Reply.events((sendEvent, hangUp) => {
      const send = (data: object) => sendEvent({ data });
      const listener: Listener = {
        key: randomUUID(),
        accountIds,
        send,
        hangUp,
        waiting: [],
      };
      this.listeners.add(listener);
      send({ name: 'auth-accounts', data: { accounts: listener.key } });
      const ping = setInterval(() => send({ name: 'ping', data: {} }), PING_EVERY_MS);
      return () => {
        clearInterval(ping);
        this.listeners.delete(listener);
      };
    });
  }

  /** Breaks all streams, as a network does. */
  hangUp() {
    for (const { hangUp } of this.listeners) hangUp();
  }

  authorise(key: unknown, personId: string, isMember: (accountId: string) => boolean) {
    const listener = [...this.listeners].find((it) => it.key === key);
    if (!listener) throw new Refusal(400, 'No stream waits for this authorisation');
    if (!listener.accountIds.every(isMember)) {
      throw new Refusal(403, 'Not a member of all these accounts');
    }
    listener.personId = personId;
    for (const event of listener.waiting.splice(0)) {
      if (!event.personId || event.personId === personId) listener.send(event.message);
    }
  }

  /**
   * Reaches whoever listens to the account in `data`, or only one person of them; an event without
   * an account reaches everybody.
   */
  send(name: string, data: object = {}, personId?: string) {
    const accountId = (data as { accountId?: string }).accountId;
    for (const listener of this.listeners) {
      if (accountId && !listener.accountIds.includes(accountId)) continue;
      if (!listener.personId) listener.waiting.push({ message: { name, data }, personId });
      else if (!personId || personId === listener.personId) listener.send({ name, data });
    }
  }
}
