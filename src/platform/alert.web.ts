import { cancelFirst, type AlertButton, type AlertRequest } from './alertRequest';

export type { AlertButton, AlertRequest };

const OK: AlertButton = { text: 'OK' };

let requests: AlertRequest[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function update(next: AlertRequest[]) {
  requests = next;
  listeners.forEach((listener) => listener());
}

/** Asks the app's alert host for a dialog and resolves with the button pressed. */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [OK],
): Promise<AlertButton> {
  return new Promise((resolve) => {
    const request: AlertRequest = {
      id: ++lastId,
      title,
      message,
      buttons: cancelFirst(buttons),
      answer(button) {
        update(requests.filter((other) => other !== request));
        resolve(button);
      },
    };
    update([...requests, request]);
  });
}

export function showActionSheet(
  title: string | undefined,
  message: string | undefined,
  buttons: AlertButton[],
  _tintColor?: string,
): Promise<AlertButton | undefined> {
  return showAlert(title ?? message ?? '', title ? message : undefined, buttons);
}

/** The queue of open alerts. They are shown one at a time, oldest first. */
export const openAlerts = {
  current: (): AlertRequest | undefined => requests[0],
  subscribe(onChange: () => void) {
    listeners.add(onChange);
    return () => {
      listeners.delete(onChange);
    };
  },
};
