/** This is a no-op on phones, where users type on the app's on-screen keypad. */
export function followKeyPresses(_listener: (key: string) => void): () => void {
  return () => {};
}
