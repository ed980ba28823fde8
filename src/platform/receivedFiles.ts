import { File, Paths } from 'expo-file-system';
import ShareIntentModule from 'expo-share-intent/build/ExpoShareIntentModule';

import { uuid } from '#/common/uuid';

import { followAppState } from './appState';
import { reportError } from './crashReporting';
import { followLinks, launchLink } from './links';
import { localFile } from './localFile';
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
/** How it tells of them. Anybody can write links: the library ends the app over one that is like it. */
const SHARE_LINK = new RegExp(`^corvane://dataUrl=${SHARE_KEY}(\\?[^#]*)?#(media|file)$`);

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
    if (files?.length) listener(await Promise.all(files.map(takeOver)));
  };
  const change = module.addListener('onChange', ({ value }) => {
    receive(value).catch(reportError);
  });

  const ask = async (link = '') => {
    if (os === 'ios' && !SHARE_LINK.test(link)) return;
    try {
      await module.getShareIntent(link);
    } catch (error) {
      // Android would fail to read the same files at each return to the app.
      module.clearShareIntent(SHARE_KEY);
      reportError(error);
    }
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

async function takeOver({
  contentUri,
  path = '',
  mimeType = '',
}: NativeFile): Promise<ReceivedFile> {
  // The name that the other app gave it decides nothing here.
  const own = new File(Paths.cache, `shared-${uuid()}`);
  if (contentUri) await new File(contentUri).copy(own);
  else await localFile(path).move(own);
  return { path: own.uri, contentType: mimeType };
}
