import { followDevice } from './simulatedDevice';

export async function openLink(url: string): Promise<void> {
  if (!/^https:/i.test(url)) throw new Error('Only pages of the web are opened');
  window.open(url, '_blank', 'noopener');
}

export async function openContact(url: string): Promise<void> {
  window.location.assign(url);
}

/** Returns the page's own URL, which can carry the same parameters as an invitation link. */
export async function launchLink(): Promise<string | undefined> {
  return window.location.href;
}

export function followLinks(listener: (url: string) => void): () => void {
  return followDevice('openLink', listener);
}
