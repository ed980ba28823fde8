import type { DeviceReports } from './simulatedDevice';

type Listener = (report: never) => void;

/** These kinds are states rather than events, so their last value is replayed to new listeners. */
const LASTING = [
  'appState',
  'online',
  'biometry',
  'pushToken',
  'wallets',
] as const satisfies (keyof DeviceReports)[];

const listeners = new Map<string, Set<Listener>>();
const lasting = new Map<string, unknown>();
let events: EventSource | undefined;
let started: Promise<void> | undefined;

/** Listens to the sandbox's simulated device events, if the build has an event URL. */
export function followDevice<Kind extends keyof DeviceReports>(
  kind: Kind,
  listener: (report: DeviceReports[Kind]) => void,
): () => void {
  const source = process.env.EXPO_PUBLIC_DEVICE_EVENTS;
  if (!source) return () => {};
  events ??= connect(source);
  const ofKind = listeners.get(kind) ?? new Set();
  listeners.set(kind, ofKind.add(listener));
  if (lasting.has(kind)) listener(lasting.get(kind) as DeviceReports[Kind]);
  return () => ofKind.delete(listener);
}

/** Returns the last simulated value, after waiting for the sandbox to send the initial state. */
export async function deviceReport<Kind extends keyof DeviceReports>(
  kind: Kind,
): Promise<DeviceReports[Kind] | undefined> {
  if (events) await started;
  return lasting.get(kind) as DeviceReports[Kind] | undefined;
}

function connect(address: string) {
  const source = new EventSource(address);
  started = new Promise((resolve) => {
    source.addEventListener('start', ({ data }) => {
      const { device, push } = JSON.parse(data) as {
        device: Partial<DeviceReports>;
        push?: unknown;
      };
      tell(device);
      if (push) tell({ push });
      resolve();
    });
  });
  source.addEventListener('device', ({ data }) => tell(JSON.parse(data)));
  source.addEventListener('push', ({ data }) => tell({ push: JSON.parse(data) }));
  return source;
}

function tell(reports: Record<string, unknown>) {
  for (const [kind, report] of Object.entries(reports)) {
    if (LASTING.some((name) => name === kind)) lasting.set(kind, report);
    listeners.get(kind)?.forEach((listener) => listener(report as never));
  }
}
