export interface ToastRequest {
  type: 'basic' | 'multiline' | 'success' | 'error';
  /** The message; a line break starts its second line. */
  text1: string;
  position?: 'top' | 'bottom';
  visibilityTime?: number;
  bottomOffset?: number;
  onHide?: () => void;
}

type ToastHost = (request: ToastRequest) => void;

let host: ToastHost | undefined;

export function showToast(request: ToastRequest) {
  host?.(request);
}

/** The mounted host draws the toasts; the returned function takes it off again. */
export function registerToastHost(newHost: ToastHost) {
  host = newHost;
  return () => {
    if (host === newHost) host = undefined;
  };
}
