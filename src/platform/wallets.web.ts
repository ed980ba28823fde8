import { showAlert } from './alert';
import { deviceReport, followDevice } from './simulatedDevice';
import type { ApplePayModule, LocalGooglePayToken, TapAndPayModule } from './walletTypes';

const ACTIVE = 'TOKEN_STATE_ACTIVE';

const passes = new Set<string>();
const tokens = new Map<string, LocalGooglePayToken>();
const listeners = new Set<(tokens: LocalGooglePayToken[]) => void>();

followDevice('wallets', ({ applePay, googlePay = [] }) => {
  applePay?.panReferenceIds.forEach((id) => passes.add(id));
  changeTokens(googlePay);
});

function changeTokens(changed: LocalGooglePayToken[]) {
  changed.forEach((token) => tokens.set(token.issuerTokenId, token));
  listeners.forEach((listener) => listener(changed));
}

const changeToken = (issuerTokenId: string, changes: Partial<LocalGooglePayToken>) => {
  const token = { issuerTokenId, tokenState: ACTIVE, isDefaultToken: false };
  changeTokens([{ ...token, ...tokens.get(issuerTokenId), ...changes }]);
};

/** Simulates the wallet's own confirmation screen, so its texts are not translated. */
async function confirm(title: string, message: string) {
  const add = { text: 'Continue' };
  const answer = await showAlert(title, message, [{ text: 'Cancel', style: 'cancel' }, add]);
  if (answer !== add) throw new Error('Canceled');
}

const applePay: ApplePayModule = {
  supportsApplePay: async () => Boolean((await deviceReport('wallets'))?.applePay),
  isCardAddedToApplePay: async (ids) => ids.some((id) => passes.has(id)),

  async provisionCard(embossName, lastDigits) {
    await confirm('Apple Wallet', `${embossName}, •••• ${lastDigits}`);
    return [['certificate'], 'nonce', 'signature', '1.0.0'];
  },

  async performAddPaymentPassRequest(encryptedPassData) {
    passes.add(atob(encryptedPassData));
    return [true];
  },
};

const googlePay: TapAndPayModule = {
  async listTokens() {
    await deviceReport('wallets');
    return [...tokens.values()];
  },
  getStableHardwareId: async () => 'android:sandbox-phone',
  getActiveWalletId: async () => 'sandbox-wallet',

  async pushTokenizeCard({ opc, displayName, lastDigits }) {
    await confirm('Google Wallet', `${displayName}, •••• ${lastDigits}`);
    const issuerTokenId = atob(opc);
    changeToken(issuerTokenId, { isDefaultToken: tokens.size === 0 });
    return issuerTokenId;
  },

  async tokenize(issuerTokenId, _tokenProvider, _cardNetwork, displayName) {
    await confirm('Google Wallet', displayName);
    changeToken(issuerTokenId, { tokenState: ACTIVE });
    return issuerTokenId;
  },

  async deleteToken(issuerTokenId) {
    await confirm('Google Wallet', 'Remove this card?');
    changeToken(issuerTokenId, { tokenState: 'TOKEN_STATE_UNTOKENIZED', isDefaultToken: false });
  },

  async setAsDefaultToken(issuerTokenId) {
    await confirm('Google Wallet', 'Pay with this card by default?');
    tokens.forEach((_, id) => changeToken(id, { isDefaultToken: id === issuerTokenId }));
  },

  followTokens(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

// Browsers have no wallet. The sandbox simulates Google Wallet, and Apple Wallet on request.
const isPlayed = Boolean(process.env.EXPO_PUBLIC_DEVICE_EVENTS);
export const ApplePayClient = isPlayed ? applePay : null;
export const TapAndPayClient = isPlayed ? googlePay : null;
