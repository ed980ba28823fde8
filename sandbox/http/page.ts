import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import {
  request as httpRequest,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type ServerResponse,
} from 'node:http';
import { connect } from 'node:net';
import path from 'node:path';
import type { Duplex } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import { Refusal } from './Reply';

/** What answers outside the platform's APIs. */
export interface Page {
  respond(request: IncomingMessage, response: ServerResponse, path: string): Promise<void>;
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

/** The app as exported for browsers; an address without a file is one of the app's own. */
export function staticPage(directory: string): Page {
  const root = path.resolve(directory);
  return {
    async respond(request, response, urlPath) {
      const file = (await fileAt(root, urlPath)) ?? (await fileAt(root, '/index.html'));
      if (
        !file ||
        (path.extname(urlPath) && file.endsWith('index.html') && urlPath !== '/index.html')
      ) {
        throw new Refusal(404, `There is no ${urlPath}`);
      }
      response.writeHead(200, {
        'Content-Type': TYPES[path.extname(file)] ?? 'application/octet-stream',
        'Cache-Control': 'no-cache',
      });
      if (request.method === 'HEAD') response.end();
      else await pipeline(createReadStream(file), response).catch(() => response.destroy());
    },
  };
}

async function fileAt(root: string, urlPath: string) {
  const file = path.join(root, decoded(urlPath));
  if (!file.startsWith(root + path.sep)) return undefined;
  const found = await stat(file).catch(() => undefined);
  return found?.isFile() ? file : undefined;
}

function decoded(urlPath: string) {
  try {
    return decodeURI(urlPath);
  } catch {
    throw new Refusal(400, 'The address is not encoded properly');
  }
}

/** The bundler's page, its websockets included. */
export function proxiedPage(address: string): Page {
  const target = new URL(address);
  const port = Number(target.port || 80);
  return {
    async respond(request, response) {
      const { method, url, headers } = request;
      const forwarded = httpRequest(
        {
          hostname: target.hostname,
          port,
          method,
          path: url,
          headers: headersFor(target, headers),
        },
        (answer) => {
          response.writeHead(answer.statusCode ?? 502, answer.headers);
          answer.pipe(response);
        },
      );
      forwarded.on('error', () => {
        if (response.headersSent) response.destroy();
        else response.writeHead(502).end(`Nothing answers at ${address}`);
      });
      response.on('close', () => forwarded.destroy());
      request.pipe(forwarded);
    },
    upgrade(request, socket, head) {
      const forwarded = connect(port, target.hostname, () => {
        const headers = headersFor(target, request.headers);
        const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}`);
        forwarded.write(`GET ${request.url} HTTP/1.1\r\n${lines.join('\r\n')}\r\n\r\n`);
        forwarded.write(head);
        forwarded.pipe(socket).pipe(forwarded);
      });
      forwarded.on('error', () => socket.destroy());
      socket.on('error', () => forwarded.destroy());
    },
  };
}

/** The bundler refuses what a page of another origin asks for. */
function headersFor(target: URL, { origin, ...headers }: IncomingHttpHeaders) {
  return { ...headers, host: target.host, ...(origin && { origin: target.origin }) };
}
