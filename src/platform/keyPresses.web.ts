type Listener = (key: string) => void;

const listeners: Listener[] = [];

function report(event: KeyboardEvent) {
  const isForOthers = event.ctrlKey || event.metaKey || event.altKey || event.repeat;
  if (isForOthers || event.target instanceof HTMLInputElement) return;
  listeners.at(-1)?.(event.key);
}

/** Listens to key presses outside text fields. Only the most recently added listener is called. */
export function followKeyPresses(listener: Listener): () => void {
  if (listeners.length === 0) document.addEventListener('keydown', report);
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.indexOf(listener), 1);
    if (listeners.length === 0) document.removeEventListener('keydown', report);
  };
}
