import type { LocalGooglePayToken } from './walletTypes';

/** What the sandbox can make a browser believe that its phone reported. */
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

/** Phones report for themselves. */
export function followDevice<Kind extends keyof DeviceReports>(
  _kind: Kind,
  _listener: (report: DeviceReports[Kind]) => void,
): () => void {
  return () => {};
}

/** What was reported last. */
export async function deviceReport<Kind extends keyof DeviceReports>(
  _kind: Kind,
): Promise<DeviceReports[Kind] | undefined> {
  return undefined;
}
