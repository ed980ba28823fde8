import type { EventStream } from './eventStream';

export function openEventStream(url: string, onMessage: (data: string) => void): EventStream {
  const source = new EventSource(url);
  source.onmessage = ({ data }) => onMessage(data);
  return source;
}
