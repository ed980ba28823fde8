import { getDocumentAsync } from 'expo-document-picker';
import { launchImageLibraryAsync } from 'expo-image-picker';

export interface PickedFile {
  /** The URI of the app's own copy of the file. */
  uri: string;
  contentType: string;
}

/** Lets the user pick one photo from the library. Resolves to undefined if they cancel. */
export async function pickPhoto(): Promise<PickedFile | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const asset = assets?.[0];
  return asset && { uri: asset.uri, contentType: asset.mimeType ?? '' };
}

/** Lets the user pick one file of the given types. Resolves to undefined if they cancel. */
export async function pickFile(contentTypes: string[]): Promise<PickedFile | undefined> {
  const { assets } = await getDocumentAsync({ type: contentTypes, copyToCacheDirectory: true });
  const asset = assets?.[0];
  return asset && { uri: asset.uri, contentType: asset.mimeType ?? '' };
}
