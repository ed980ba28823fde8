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

/** Registers the component that renders toasts. Returns a function that unregisters it. */
export function registerToastHost(newHost: ToastHost) {
  host = newHost;
  return () => {
    if (host === newHost) host = undefined;
  };
}
