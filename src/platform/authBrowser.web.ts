import { hostedPage } from './hostedPage';

const CLOSED_CHECK_MS = 300;

/** A browser can't open the app's URL scheme, so the pop-up sends the URL with `postMessage`. */
export function openAuthSession(
  address: string,
  returnAddress: string,
): Promise<string | undefined> {
  const page = hostedPage(address);
  const popUp = window.open(page, 'sign-in', 'popup,width=480,height=720');
  if (!popUp) throw new Error('The browser has blocked the sign-in window');

  return new Promise((resolve) => {
    const end = (redirect?: string) => {
      clearInterval(closedCheck);
      window.removeEventListener('message', onMessage);
      popUp.close();
      resolve(redirect);
    };
    const onMessage = ({ origin, source, data }: MessageEvent<{ redirect?: unknown }>) => {
      if (source !== popUp || origin !== new URL(page).origin) return;
      const redirect = data?.redirect;
      if (typeof redirect === 'string' && redirect.startsWith(returnAddress)) end(redirect);
    };
    // Wait one more tick after the pop-up closes, because its message may still be in flight.
    let wasClosed = false;
    const closedCheck = setInterval(() => {
      if (wasClosed) end();
      wasClosed = popUp.closed;
    }, CLOSED_CHECK_MS);
    window.addEventListener('message', onMessage);
  });
}
