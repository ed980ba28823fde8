import { CONFIG } from '#/config';

/** A page that the platform itself serves is reached the way the platform is: locally without TLS. */
export function hostedPage(address: string): string {
  const page = new URL(address);
  const platform = new URL(CONFIG.API_URL);
  return page.host === platform.host ? address.replace(/^https?:/, platform.protocol) : address;
}
