import type { DeviceReports } from './simulatedDevice';

type Listener = (report: never) => void;

const listeners = new Map<keyof DeviceReports, Set<Listener>>();
let events: EventSource | undefined;

/**
 * Listens to what the sandbox says that the phone reports. Off where the build names no source.
 * Reports under names of their own: "online", "appState", "push"...
 */
export function followDevice<Kind extends keyof DeviceReports>(
  kind: Kind,
  listener: (report: DeviceReports[Kind]) => void,
): () => void {
  const source = process.env.EXPO_PUBLIC_DEVICE_EVENTS;
  if (!source) return () => {};
  events ??= new EventSource(source);
  let ofKind = listeners.get(kind);
  if (!ofKind) {
    const added = new Set<Listener>();
    events.addEventListener(kind, ({ data }) => {
      for (const each of added) each(JSON.parse(data) as never);
    });
    listeners.set(kind, added);
    ofKind = added;
  }
  ofKind.add(listener);
  return () => ofKind.delete(listener);
}
