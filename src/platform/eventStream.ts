import { createParser } from 'eventsource-parser';
import { fetch } from 'expo/fetch';

export interface EventStream {
  close(): void;
}

/**
 * Listens to unnamed server-sent events. It neither reports errors nor reconnects, so the caller
 * must reopen the stream when it goes silent.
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
