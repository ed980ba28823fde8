import { randomUUID } from 'node:crypto';

import type { DeviceReports } from '#/platform/simulatedDevice';
import { Reply, type ServerEvent } from '../http/Reply';

export interface Push {
  data: Record<string, unknown>;
  as: 'opened' | 'foreground' | 'launch' | 'background';
}

/** What a phone would report of itself. */
export interface DeviceState {
  appState?: 'active' | 'background';
  online?: boolean;
  biometry?: string;
  /** Apple's wallet is there once it's named; Google's always is. */
  wallets?: Partial<DeviceReports['wallets']>;
}

export interface DeviceChange extends DeviceState {
  openLink?: string;
  sharedFiles?: unknown[];
}

/** The phone that one page believes to be on. */
interface Phone {
  /** Absent while the page has no connection. */
  send?: (event: ServerEvent) => void;
  /** Push messages for when it's back. */
  waiting: Push[];
}

/**
 * Plays the phones around the open pages. Each page listens to one stream of events: first "start"
 * with `{device, push}`, then "device" and "push" as they happen.
 */
export class DeviceEvents {
  /** What the platform has sent to phones by itself, the latest last. */
  notifications: { token: string; data: Record<string, string> }[] = [];

  /** By the token that push messages name them with. */
  private readonly phones = new Map<string, Phone>();
  private state: DeviceState = {};
  private launchPush?: Push;
  private lastId = 0;

  /** A page that lost its connection names its last event; it isn't a page load then. */
  listen(lastEventId?: string) {
    return Reply.events((send) => {
      const push = lastEventId ? undefined : this.launchPush;
      if (push) this.launchPush = undefined;
      const token = lastEventId?.split('/')[0] ?? randomUUID();
      const phone = this.phones.get(token) ?? { waiting: [] };
      this.phones.set(token, phone);
      const device = { ...this.state, pushToken: token };
      send({ id: this.nextId(token), event: 'start', data: { device, push } });
      phone.send = send;
      for (const missed of phone.waiting.splice(0)) this.pushTo(token, missed);
      return () => {
        if (phone.send === send) phone.send = undefined;
      };
    });
  }

  /** To all phones. */
  push(push: Push) {
    if (push.as === 'launch') this.launchPush = push;
    else this.sendToPages('push', push);
  }

  pushTo(token: string, push: Push) {
    const phone = this.phones.get(token);
    if (phone?.send) phone.send({ id: this.nextId(token), event: 'push', data: push });
    else phone?.waiting.push(push);
  }

  /** A message of the platform, which finds the app in front or behind. */
  notify(token: string, data: Record<string, string>) {
    this.notifications.push({ token, data });
    this.pushTo(token, {
      data,
      as: this.state.appState === 'background' ? 'background' : 'foreground',
    });
  }

  change({ openLink, sharedFiles, ...state }: DeviceChange) {
    Object.assign(this.state, state);
    this.sendToPages('device', { ...state, openLink, sharedFiles });
  }

  reset() {
    this.state = {};
    this.launchPush = undefined;
    this.notifications = [];
  }

  private sendToPages(event: string, data: unknown) {
    for (const [token, { send }] of this.phones) send?.({ id: this.nextId(token), event, data });
  }

  private nextId(token: string) {
    this.lastId += 1;
    return `${token}/${this.lastId}`;
  }
}
