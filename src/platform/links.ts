import { Linking } from 'react-native';

/** Opens a page of the web. Any other address might make another app do something. */
export async function openLink(url: string): Promise<void> {
  if (!/^https:/i.test(url)) throw new Error('Only pages of the web are opened');
  await Linking.openURL(url);
}

/** Opens the phone's dialler or mail: a "tel:" or "mailto:" address that the app itself vouches for. */
export function openContact(url: string): Promise<void> {
  return Linking.openURL(url);
}

/** The link that started the app, if one did. */
export async function launchLink(): Promise<string | undefined> {
  return (await Linking.getInitialURL()) ?? undefined;
}

export function followLinks(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
