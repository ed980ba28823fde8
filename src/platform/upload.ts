import { File, Paths } from 'expo-file-system';

import { uuid } from '#/common/uuid';

import { localFile } from './localFile';

export interface UploadFile {
  /** The name of the multipart form field. */
  name: string;
  fileName: string;
  path: string;
  contentType: string;
}

export interface Upload {
  url: string;
  headers: Record<string, string>;
  files: UploadFile[];
}

export interface UploadAnswer {
  status: number;
  body: string;
}

/** Resolves to whether the file at the URL has the same content as the remembered file. */
export type IsCopy = (url: string) => Promise<boolean>;

/** Hashes a local file now, so that remote copies can be recognised even after it is deleted. */
export async function rememberContent(path: string): Promise<IsCopy> {
  const md5 = md5Of(localFile(path));
  return async (url) => {
    const found = await File.downloadFileAsync(url, new File(Paths.cache, uuid()));
    try {
      return md5Of(found) === md5;
    } finally {
      found.delete();
    }
  };
}

const md5Of = (file: File) => file.info({ md5: true }).md5;

/** Posts local files as a multipart form. An HTTP error status resolves rather than rejects. */
export async function uploadFiles({ url, headers, files }: Upload): Promise<UploadAnswer> {
  // iOS may clear the cache at any time, and a request with a missing file would hang forever.
  const hasGone = ({ path }: UploadFile) => /^(file:)?\//.test(path) && !localFile(path).exists;
  if (files.some(hasGone)) throw new Error('The file has gone');
  const form = new FormData();
  for (const { name, fileName, path, contentType } of files) {
    // React Native's FormData takes a local file as an object with its URI.
    form.append(name, { uri: path, name: fileName, type: contentType } as unknown as Blob);
  }
  return new Promise((resolve, reject) => {
    // The runtime's `fetch` can't read local files by URI, but XMLHttpRequest can.
    const request = new XMLHttpRequest();
    request.open('POST', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.setRequestHeader('Content-Type', 'multipart/form-data');
    // Android waits forever for a lost response, so abort after a minute without progress. A large
    // file may take longer as long as it keeps uploading.
    const giveUpLater = () => setTimeout(() => request.abort(), 60_000);
    let patience = giveUpLater();
    request.upload.onprogress = () => {
      clearTimeout(patience);
      patience = giveUpLater();
    };
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onloadend = () => {
      clearTimeout(patience);
      reject(new Error('Network Error'));
    };
    request.send(form);
  });
}
