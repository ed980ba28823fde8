import { File, Paths } from 'expo-file-system';

/** Deletes a temporary file that the app created. A missing file is not an error. */
export async function deleteTemporaryFile(uri: string): Promise<void> {
  if (!uri.startsWith('file:')) return;
  const file = new File(uri);
  if (file.exists) file.delete();
}

/** Matches the hash-named PDFs cached by `react-native-pdf`, and Android's image cache folder. */
const VIEWED = /^([0-9a-f]{40}\.pdf.*|image_cache)$/;

/** Deletes the cached copies of the documents that the user has viewed. */
export async function deleteViewedDocuments(): Promise<void> {
  for (const copy of Paths.cache.list()) {
    if (VIEWED.test(copy.name)) copy.delete();
  }
}
