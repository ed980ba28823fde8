import { CONFIG } from '#/config';

/** Gives a URL on the API's host the API's protocol, since a local server runs without TLS. */
export function hostedPage(address: string): string {
  const page = new URL(address);
  const platform = new URL(CONFIG.API_URL);
  return page.host === platform.host ? address.replace(/^https?:/, platform.protocol) : address;
}
