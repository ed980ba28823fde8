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

/**
 * Plays the phone around the open pages. Each page listens to one stream of events: first "start"
 * with `{device, push}`, then "device" and "push" as they happen.
 */
export class DeviceEvents {
  private readonly pages = new Set<(event: ServerEvent) => void>();
  private state: DeviceState = {};
  private launchPush?: Push;
  private lastId = 0;

  /** A page that lost its connection names its last event; it isn't a page load then. */
  listen(lastEventId?: string) {
    return Reply.events((send) => {
      const push = lastEventId ? undefined : this.launchPush;
      if (push) this.launchPush = undefined;
      send({ id: this.nextId(), event: 'start', data: { device: this.state, push } });
      this.pages.add(send);
      return () => this.pages.delete(send);
    });
  }

  push(push: Push) {
    if (push.as === 'launch') this.launchPush = push;
    else this.sendToPages('push', push);
  }

  change({ openLink, sharedFiles, ...state }: DeviceChange) {
    Object.assign(this.state, state);
    this.sendToPages('device', { ...state, openLink, sharedFiles });
  }

  reset() {
    this.state = {};
    this.launchPush = undefined;
  }

  private sendToPages(event: string, data: unknown) {
    const id = this.nextId();
    for (const send of this.pages) send({ id, event, data });
  }

  private nextId() {
    this.lastId += 1;
    return String(this.lastId);
  }
}
