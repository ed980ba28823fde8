import { File, Paths } from 'expo-file-system';
import ShareIntentModule from 'expo-share-intent/build/ExpoShareIntentModule';

import { uuid } from '#/common/uuid';

import { followAppState } from './appState';
import { reportError } from './crashReporting';
import { followLinks, launchLink } from './links';
import { os } from './os';

export interface ReceivedFile {
  /** A copy that belongs to the app. */
  path: string;
  contentType: string;
}

interface NativeFile {
  /** Android's handle on the other app's file. */
  contentUri?: string;
  /** Where iOS put it for the app. */
  path?: string;
  mimeType?: string;
}

/** Where iOS leaves the files until the app fetches them; the library builds the name. */
const SHARE_KEY = 'corvaneShareKey';

/** Tells of files that other apps share into this one, also of those that started it. */
export function followReceivedFiles(listener: (files: ReceivedFile[]) => void): () => void {
  const module = ShareIntentModule;
  if (!module) return () => {};
  const receive = async (value: unknown) => {
    const share = (typeof value === 'string' ? JSON.parse(value) : value) as {
      files?: NativeFile[];
    };
    module.clearShareIntent(SHARE_KEY);
    const files = share.files?.filter(({ contentUri, path }) => contentUri || path);
    if (files?.length) listener(await Promise.all(files.map(copy)));
  };
  const change = module.addListener('onChange', ({ value }) => {
    receive(value).catch(reportError);
  });

  const ask = (link = '') => {
    if (os === 'android' || link.includes('://dataUrl=')) module.getShareIntent(link);
  };
  launchLink().then(ask).catch(reportError);
  const stops = [
    followLinks(ask),
    followAppState((state) => {
      if (state === 'active' && os === 'android') ask();
    }),
    () => change.remove(),
  ];
  return () => stops.forEach((stop) => stop());
}

async function copy({ contentUri, path = '', mimeType = '' }: NativeFile): Promise<ReceivedFile> {
  const source = contentUri ?? (path.startsWith('/') ? `file://${path}` : path);
  // The name that the other app gave it decides nothing here.
  const own = new File(Paths.cache, `shared-${uuid()}`);
  await new File(source).copy(own);
  return { path: own.uri, contentType: mimeType };
}
