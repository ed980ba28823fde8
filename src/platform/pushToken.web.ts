/** A browser gets messages only from the sandbox, which knows it by this name. */
export async function getPlatformToken(): Promise<string | undefined> {
  return process.env.EXPO_PUBLIC_DEVICE_EVENTS ? 'sandbox-browser' : undefined;
}
