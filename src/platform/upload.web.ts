import type { IsCopy, Upload, UploadAnswer } from './upload';

export async function uploadFiles({ url, headers, files }: Upload): Promise<UploadAnswer> {
  const form = new FormData();
  for (const { name, fileName, path, contentType } of files) {
    const content = await (await fetch(path)).blob();
    form.append(name, new Blob([content], { type: contentType }), fileName);
  }
  // Don't set Content-Type: the browser adds it, along with the multipart boundary.
  const answer = await fetch(url, { method: 'POST', headers, body: form });
  return { status: answer.status, body: await answer.text() };
}

export async function rememberContent(path: string): Promise<IsCopy> {
  const sent = await contentOf(path);
  return async (url) => {
    const found = await contentOf(url);
    return sent.length === found.length && sent.every((byte, at) => byte === found[at]);
  };
}

async function contentOf(address: string) {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`There is no file at ${address}`);
  return new Uint8Array(await answer.arrayBuffer());
}
