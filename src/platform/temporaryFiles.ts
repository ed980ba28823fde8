import { File } from 'expo-file-system';

/** Deletes a file that the app made for itself. One that is gone already is no failure. */
export async function deleteTemporaryFile(uri: string): Promise<void> {
  if (!uri.startsWith('file:')) return;
  const file = new File(uri);
  if (file.exists) file.delete();
}
