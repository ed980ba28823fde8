import type { Upload, UploadAnswer } from './upload';

export async function uploadFiles({ url, headers, files }: Upload): Promise<UploadAnswer> {
  const form = new FormData();
  for (const { name, fileName, path, contentType } of files) {
    const content = await (await fetch(path)).blob();
    form.append(name, new Blob([content], { type: contentType }), fileName);
  }
  // The browser itself names the content type, with the boundary that it chose.
  const answer = await fetch(url, { method: 'POST', headers, body: form });
  return { status: answer.status, body: await answer.text() };
}
