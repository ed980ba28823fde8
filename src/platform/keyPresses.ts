/** Phones type on the keys that the app draws. */
export function followKeyPresses(_listener: (key: string) => void): () => void {
  return () => {};
}
