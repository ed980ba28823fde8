import type { IncomingMessage, ServerResponse } from 'node:http';
import { isIP } from 'node:net';

const LOOPBACK = /^(127\.|::1$|::ffff:127\.)/;

/** Lets pages of other origins call the platform: the bundler's page, for one. */
export function allowCrossOrigin(request: IncomingMessage, response: ServerResponse) {
  const { origin } = request.headers;
  if (!origin) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Vary', 'Origin');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
  const headers = request.headers['access-control-request-headers'];
  if (headers) response.setHeader('Access-Control-Allow-Headers', headers);
}

/** Neither another machine nor a foreign page in this machine's browser. */
export function isFromThisMachine({ socket, headers }: IncomingMessage) {
  const { remoteAddress = '', localAddress } = socket;
  if (!LOOPBACK.test(remoteAddress) && remoteAddress !== localAddress) return false;
  // A foreign page can give its own name this machine's address, but not an address for a name.
  const host = hostnameOf(`http://${headers.host}`);
  if (host !== 'localhost' && !isIP(host)) return false;
  const origin = headers.origin && hostnameOf(headers.origin);
  return !origin || origin === host || origin === 'localhost' || LOOPBACK.test(origin);
}

function hostnameOf(address: string) {
  return URL.canParse(address) ? new URL(address).hostname.replace(/^\[|\]$/g, '') : 'unknown';
}
