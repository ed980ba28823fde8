import type { CardStatus, TokenInfo, TokenizationStatus } from '@expensify/react-native-wallet';
import { TurboModuleRegistry, type TurboModule } from 'react-native';

import { followAppState } from './appState';
import type { LocalGooglePayToken, TapAndPayModule } from './walletTypes';

const ACTIVATED = 'onCardActivated';
const REPORT_MS = 3000;

const tokenStates: Record<CardStatus, string> = {
  active: 'TOKEN_STATE_ACTIVE',
  requireActivation: 'TOKEN_STATE_NEEDS_IDENTITY_VERIFICATION',
  pending: 'TOKEN_STATE_PENDING',
  suspended: 'TOKEN_STATE_SUSPENDED',
  deactivated: 'TOKEN_STATE_UNTOKENIZED',
  'not found': 'TOKEN_STATE_UNTOKENIZED',
};

const noAddress = {
  name: '',
  addressOne: '',
  locality: '',
  administrativeArea: '',
  countryCode: '',
  postalCode: '',
  phoneNumber: '',
};

/** The library is imported lazily because it requires its native module on import. */
const loadWallet = () => import('@expensify/react-native-wallet');

/** The library expects "VISA" for both "CARD_NETWORK_VISA" and "TOKEN_PROVIDER_VISA". */
const networkOf = (constant: string) => constant.slice(constant.lastIndexOf('_') + 1);

const listeners = new Set<(tokens: LocalGooglePayToken[]) => void>();

interface NativeWallet extends TurboModule {
  listTokens(): Promise<TokenInfo[]>;
}

/**
 * Calls the native module directly, because the library's `listTokens` would prompt users who have
 * no wallet to set one up.
 */
async function listTokens(): Promise<LocalGooglePayToken[]> {
  const tokens = await TurboModuleRegistry.getEnforcing<NativeWallet>('RNWallet').listTokens();
  const wallet = await loadWallet();
  return Promise.all(
    tokens.map(async ({ identifier }) => ({
      issuerTokenId: identifier,
      tokenState: tokenStates[await wallet.getCardStatusByIdentifier(identifier, 'VISA')],
      isDefaultToken: false,
    })),
  );
}

/** Runs a Google Wallet flow and resolves to the id of the token that it activated. */
async function inWallet(open: () => Promise<TokenizationStatus>): Promise<string> {
  const wallet = await loadWallet();
  const stops: (() => void)[] = [];
  try {
    const token = new Promise<string>((resolve) => {
      const events = wallet.addListener(ACTIVATED, ({ status, tokenId }) => {
        if (status === 'activated') resolve(tokenId);
      });
      stops.push(() => wallet.removeListener(events));
    });
    // Some failures are never reported. If the app is back in the foreground and no result arrives
    // in time, treat the flow as failed.
    const unreported = new Promise<TokenizationStatus>((resolve) => {
      let timeout: ReturnType<typeof setTimeout>;
      const stop = followAppState((state) => {
        clearTimeout(timeout);
        if (state === 'active') timeout = setTimeout(resolve, REPORT_MS, 'error');
      });
      stops.push(stop, () => clearTimeout(timeout));
    });
    const status = await Promise.race([open(), unreported]);
    if (status === 'canceled') throw new Error('Canceled');
    if (status === 'error') throw new Error('Google Wallet has not taken the card');
    const tokenId = await token;
    const tokens = await listTokens().catch(() => []);
    listeners.forEach((listener) => listener(tokens));
    return tokenId;
  } finally {
    stops.forEach((stop) => stop());
  }
}

export const googleWallet: TapAndPayModule = {
  listTokens,

  async getStableHardwareId() {
    const { getSecureWalletInfo } = await loadWallet();
    const { deviceID } = await getSecureWalletInfo();
    return deviceID.startsWith('android:') ? deviceID : `android:${deviceID}`;
  },

  async getActiveWalletId() {
    const { getSecureWalletInfo } = await loadWallet();
    return (await getSecureWalletInfo()).walletAccountID;
  },

  async pushTokenizeCard({ opc, cardNetwork, displayName, lastDigits }) {
    const { addCardToGoogleWallet } = await loadWallet();
    return inWallet(() =>
      addCardToGoogleWallet({
        network: networkOf(cardNetwork),
        opaquePaymentCard: opc,
        cardHolderName: displayName,
        lastDigits,
        userAddress: noAddress,
      }),
    );
  },

  async tokenize(issuerTokenId, _tokenProvider, cardNetwork, displayName) {
    const { resumeAddCardToGoogleWallet } = await loadWallet();
    return inWallet(() =>
      resumeAddCardToGoogleWallet({
        network: networkOf(cardNetwork),
        tokenReferenceID: issuerTokenId,
        cardHolderName: displayName,
      }),
    );
  },

  followTokens(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
