/** Who gets the push messages for a device, by the device's token. */
export const createDevices = (): Record<string, { personId: string }> => ({});
