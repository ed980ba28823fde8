import { File, Paths } from 'expo-file-system';

/** Deletes a file that the app made for itself. One that is gone already is no failure. */
export async function deleteTemporaryFile(uri: string): Promise<void> {
  if (!uri.startsWith('file:')) return;
  const file = new File(uri);
  if (file.exists) file.delete();
}

/** `react-native-pdf` names its copies by a hash; the other one is Android's folder of pictures. */
const VIEWED = /^([0-9a-f]{40}\.pdf.*|image_cache)$/;

/** Deletes the copies of what the user has looked at. */
export async function deleteViewedDocuments(): Promise<void> {
  for (const copy of Paths.cache.list()) {
    if (VIEWED.test(copy.name)) copy.delete();
  }
}
