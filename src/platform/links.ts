import { Linking } from 'react-native';

/** Opens an HTTPS URL. Other schemes are rejected, as they could trigger actions in other apps. */
export async function openLink(url: string): Promise<void> {
  if (!/^https:/i.test(url)) throw new Error('Only pages of the web are opened');
  await Linking.openURL(url);
}

/** Opens a "tel:" or "mailto:" URL. It is not checked, so the caller must know that it is safe. */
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
