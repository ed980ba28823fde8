import { showAlert } from './alert';
import { reportError } from './crashReporting';
import { os } from './os';

let isSecure = false;
let change: Promise<unknown> = Promise.resolve();
let stopListening = () => {};

/** Changes follow each other: the library would otherwise end with whichever finishes last. */
function set(shouldBeSecure: boolean, warn = () => {}) {
  isSecure = shouldBeSecure;
  change = change
    .then(async () => {
      if (isSecure !== shouldBeSecure) return;
      const capture = await import('expo-screen-capture');
      stopListening();
      stopListening = () => {};
      if (shouldBeSecure) await capture.preventScreenCaptureAsync();
      else await capture.allowScreenCaptureAsync();
      // Android takes no picture at all, neither for the user nor for its list of open apps.
      if (os === 'android') return;
      if (!shouldBeSecure) return capture.disableAppSwitcherProtectionAsync();
      await capture.enableAppSwitcherProtectionAsync(1);
      const listener = capture.addScreenshotListener(warn);
      stopListening = () => listener.remove();
    })
    .catch(reportError);
}

/** Keeps what the screen shows out of pictures of it. */
export const SecureScreenshot = {
  /** The texts warn whoever takes a picture all the same. */
  enableSecure(title: string, message: string, actionTitle: string) {
    set(true, () => showAlert(title, message, [{ text: actionTitle }]));
  },
  disableSecure() {
    set(false);
  },
};
