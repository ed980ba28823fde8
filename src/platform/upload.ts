import { File, Paths } from 'expo-file-system';

import { uuid } from '#/common/uuid';

import { localFile } from './localFile';

export interface UploadFile {
  /** The part's name in the form. */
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

/** Whether the file at an address has a certain content. */
export type IsCopy = (url: string) => Promise<boolean>;

/** Recognises copies of a local file by what it holds now, also once it has gone. */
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

/** Posts local files as a multipart form; fails only when no answer comes. */
export async function uploadFiles({ url, headers, files }: Upload): Promise<UploadAnswer> {
  // An iPhone never ends a request for which it misses a file, and its system may clear the cache.
  const hasGone = ({ path }: UploadFile) => /^(file:)?\//.test(path) && !localFile(path).exists;
  if (files.some(hasGone)) throw new Error('The file has gone');
  const form = new FormData();
  for (const { name, fileName, path, contentType } of files) {
    // React Native's form takes a local file by its address.
    form.append(name, { uri: path, name: fileName, type: contentType } as unknown as Blob);
  }
  return new Promise((resolve, reject) => {
    // `fetch` of the runtime doesn't read local files by address; the older client does.
    const request = new XMLHttpRequest();
    request.open('POST', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.setRequestHeader('Content-Type', 'multipart/form-data');
    // Android waits for a lost answer for ever. A large file may take its time, as long as it moves.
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
