import type { LocalGooglePayToken } from './walletTypes';

/** The device states and events that the sandbox can simulate in a browser. */
export interface DeviceReports {
  appState: string;
  online: boolean;
  biometry: string;
  openLink: string;
  sharedFiles: { name: string; type: string; url: string }[];
  wallets: { applePay?: { panReferenceIds: string[] }; googlePay?: LocalGooglePayToken[] };
  pushToken: string;
  push: { data: Record<string, string>; as: 'opened' | 'foreground' | 'launch' | 'background' };
}

/** This is a no-op on phones, which have real device events. */
export function followDevice<Kind extends keyof DeviceReports>(
  _kind: Kind,
  _listener: (report: DeviceReports[Kind]) => void,
): () => void {
  return () => {};
}

/** Returns the last simulated value, which is always undefined on phones. */
export async function deviceReport<Kind extends keyof DeviceReports>(
  _kind: Kind,
): Promise<DeviceReports[Kind] | undefined> {
  return undefined;
}
