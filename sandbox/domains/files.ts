import { randomUUID } from 'node:crypto';
import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { endpoint } from '#/services/endpoint';
import type { Call } from '../http/Call';
import { Refusal, Reply } from '../http/Reply';
import type { Apis } from './domains';

const FOLDER = path.join(__dirname, '..', 'files');
const companyFiles = new Set(readdirSync(FOLDER));

const CONTENT_TYPES = ['application/pdf', 'image/jpeg', 'image/png'];

/** Documents are loaded by image and PDF views, which send no token: their address is the key. */
export function files({ '/platform': platform }: Apis) {
  platform.on(
    endpoint('GET', '/files/:fileId'),
    async (call) => {
      const id = call.param('fileId');
      const uploaded = call.records.files[id];
      if (uploaded) {
        return Reply.file(Buffer.from(uploaded.content, 'base64'), uploaded.contentType);
      }
      if (!companyFiles.has(id)) throw new Refusal(404, 'There is no such file');
      const type = id.endsWith('.pdf') ? 'application/pdf' : 'image/jpeg';
      return Reply.file(await readFile(path.join(FOLDER, id)), type);
    },
    'anyone',
  );
}

/** Keeps the files of an upload, whatever their parts are called. */
export async function keepUploads(call: Call<unknown>) {
  // The phone's types hide that a form can be walked through.
  const form = (await call.form()) as unknown as Iterable<[name: string, part: File | string]>;
  const parts = [...form].flatMap(([, part]) => (typeof part === 'string' ? [] : [part]));
  if (parts.length === 0) throw new Refusal(400, 'The form holds no files');
  if (parts.some(({ type, size }) => !CONTENT_TYPES.includes(type) || size === 0)) {
    throw new Refusal(400, 'Only pictures (JPEG, PNG) and PDF documents can be uploaded');
  }
  return Promise.all(
    parts.map(async (part) => {
      const content = Buffer.from(await part.arrayBuffer()).toString('base64');
      const file = { id: randomUUID(), name: part.name, contentType: part.type, content };
      call.records.files[file.id] = file;
      return file;
    }),
  );
}
