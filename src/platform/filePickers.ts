import { getDocumentAsync } from 'expo-document-picker';
import { launchImageLibraryAsync } from 'expo-image-picker';

export interface PickedFile {
  /** A copy that belongs to the app. */
  uri: string;
  contentType: string;
}

/** One photo of the library; nothing when the user thought better of it. */
export async function pickPhoto(): Promise<PickedFile | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const asset = assets?.[0];
  return asset && { uri: asset.uri, contentType: asset.mimeType ?? '' };
}

/** One file of the given kinds; nothing when the user thought better of it. */
export async function pickFile(contentTypes: string[]): Promise<PickedFile | undefined> {
  const { assets } = await getDocumentAsync({ type: contentTypes, copyToCacheDirectory: true });
  const asset = assets?.[0];
  return asset && { uri: asset.uri, contentType: asset.mimeType ?? '' };
}
