import { createParser } from 'eventsource-parser';
import { fetch } from 'expo/fetch';

export interface EventStream {
  close(): void;
}

/**
 * Listens to the server-sent events without a name. Whoever needs a stream that lasts opens it anew
 * when it has fallen silent: it doesn't tell of failures.
 */
export function openEventStream(url: string, onMessage: (data: string) => void): EventStream {
  const closing = new AbortController();
  read(url, onMessage, closing.signal).catch(() => undefined);
  return { close: () => closing.abort() };
}

async function read(url: string, onMessage: (data: string) => void, closed: AbortSignal) {
  const parser = createParser({
    onEvent({ event = 'message', data }) {
      if (event === 'message' && !closed.aborted) onMessage(data);
    },
  });
  const headers = { Accept: 'text/event-stream' };
  const { ok, body } = await fetch(url, { headers, signal: closed });
  const reader = ok && body?.getReader();
  if (!reader) return;
  const decoder = new TextDecoder();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parser.feed(decoder.decode(part.value, { stream: true }));
  }
}
