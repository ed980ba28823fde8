import type { IOSEncryptPayload, TokenizationStatus } from '@expensify/react-native-wallet';

import type { ApplePayModule } from './walletTypes';

const NETWORK = 'VISA';
/** An empty payload closes the sheet on a retry, because the encrypted card data is single-use. */
const NOTHING: IOSEncryptPayload = {
  encryptedPassData: '',
  activationData: '',
  ephemeralPublicKey: '',
};

/** The library is imported lazily because it requires its native module on import. */
const loadWallet = () => import('@expensify/react-native-wallet');

/** The open Apple Wallet sheet, which is waiting for the encrypted card data from the server. */
let sheet:
  { give: (payload: IOSEncryptPayload) => void; ending: Promise<TokenizationStatus> } | undefined;

export const appleWallet: ApplePayModule = {
  async supportsApplePay() {
    const { checkWalletAvailability } = await loadWallet();
    return checkWalletAvailability();
  },

  async isCardAddedToApplePay(panReferenceIds) {
    const { getCardStatusByIdentifier } = await loadWallet();
    for (const id of panReferenceIds) {
      const status = await getCardStatusByIdentifier(id, NETWORK);
      if (status !== 'not found' && status !== 'deactivated') return true;
    }
    return false;
  },

  async provisionCard(embossName, lastDigits) {
    const { addCardToAppleWallet } = await loadWallet();
    const card = {
      network: NETWORK,
      cardHolderName: embossName,
      lastDigits,
      cardDescription: 'Corvane',
    };
    return new Promise((resolve, reject) => {
      let give = (_: IOSEncryptPayload) => {};
      const payload = new Promise<IOSEncryptPayload>((answer) => (give = answer));
      let isConfirmed = false;
      const ending = addCardToAppleWallet(card, async (nonce, nonceSignature, certificates) => {
        if (isConfirmed) return NOTHING;
        isConfirmed = true;
        resolve([certificates, nonce, nonceSignature, '']);
        return payload;
      });
      sheet = { give, ending };
      ending.then(() => reject(new Error('Canceled')), reject);
    });
  },

  async performAddPaymentPassRequest(encryptedPassData, activationData, ephemeralPublicKey) {
    if (!sheet) return [false];
    const { give, ending } = sheet;
    sheet = undefined;
    give({ encryptedPassData, activationData, ephemeralPublicKey });
    try {
      return [(await ending) === 'success'];
    } catch (error) {
      return [false, error];
    }
  },
};
