import { Linking } from 'react-native';

export function openLink(url: string): Promise<void> {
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
