import { reportError } from './crashReporting';
import type { ReceivedFile } from './receivedFiles';
import { followDevice } from './simulatedDevice';

/** In a browser, files are received by dropping them on the page, or from the sandbox. */
export function followReceivedFiles(listener: (files: ReceivedFile[]) => void): () => void {
  const scope = new AbortController();
  const { signal } = scope;
  const receive = (files: File[]) => {
    if (!files.length) return;
    listener(files.map((file) => ({ path: URL.createObjectURL(file), contentType: file.type })));
  };
  window.addEventListener('dragover', (event) => event.preventDefault(), { signal });
  window.addEventListener(
    'drop',
    (event) => {
      event.preventDefault();
      receive([...(event.dataTransfer?.files ?? [])]);
    },
    { signal },
  );

  const stopFollowing = followDevice('sharedFiles', (files) => {
    Promise.all(
      files.map(async ({ name, type, url }) => {
        const content = await (await fetch(url)).blob();
        return new File([content], name, { type: type || content.type });
      }),
    ).then(receive, reportError);
  });
  return () => {
    scope.abort();
    stopFollowing();
  };
}
