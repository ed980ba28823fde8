import type { CardStatus } from '#/contracts/cards/cardStatus';
import type {
  DigitalWalletDeviceType,
  DigitalWalletProvider,
  DigitalWalletTokenStatus,
} from '#/contracts/cards/digitalWallets';
import type { GenericCard } from '#/contracts/cards/genericCard';
import type * as SpendPolicies from '#/contracts/cards/SpendPolicies';

export interface CardStatusRecord {
  value: CardStatus;
  display?: string;
}

export interface ApprovalRule {
  approvalType: SpendPolicies.ApprovalType;
  /** Up to which amount the rule holds; without one it has no upper bound. */
  amount?: number;
  userId?: string;
  userName?: string;
  groupName?: string;
}

export type Weekday =
  'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday';

export interface SpendTimeLimit {
  timezone?: string;
  /** Times of day such as "09:00". */
  days: { dayOfWeek: Weekday; rangeFrom?: string; rangeTo?: string }[];
}

/** The rules under which a card may be used. */
export interface SpendPolicy {
  id: string;
  name: string;
  isDefault?: boolean;
  monthlyBudget?: number;
  dailyLimit?: number;
  singleTransactionLimit?: number;
  allowOnlinePayments?: boolean;
  allowCash?: boolean;
  allowAtmRequestsWithdrawal?: boolean;
  limitMode?: SpendPolicies.LimitMode;
  approvalMode?: SpendPolicies.ApprovalMode;
  approvalRules?: ApprovalRule[];
  autoBlockingRules?: { maxLateExpensesCount?: number };
  merchantRules?: {
    action?: SpendPolicies.MerchantRuleAction;
    merchants: { merchantName: string }[];
  };
  timeLimit?: SpendTimeLimit;
  countryLimit?: { type: 'blacklist' | 'whitelist'; countries: { code: string }[] };
}

export interface DigitalWalletToken {
  digitalWalletProvider: DigitalWalletProvider;
  /** The wallet's token id, a colon and, for Apple Pay, the card's PAN reference id. */
  digitalWalletProviderToken: string;
  cardId: string;
  status: DigitalWalletTokenStatus;
  updatedAt: string;
}

export interface DeliveryAddress {
  address: string;
  address2?: string;
  city: string;
  country: string;
  postalCode: string;
  state?: string;
}

/** A card of either kind, with its place in the phones' wallets. */
export interface GenericUserCard extends GenericCard {
  digitalWalletTokens: DigitalWalletToken[];
}

export interface IssueCardsRequest {
  balanceId: string;
  isPhysical: boolean;
  emails: string[];
  deliveryAddress?: DeliveryAddress;
  limit?: number;
  isATMAllowed?: boolean;
  policyId?: string;
}

export interface WalletProvisionRequest {
  digitalWalletProvider: DigitalWalletProvider;
  provisionRequestData: {
    deviceType: DigitalWalletDeviceType;
    provisioningAppVersion: string;
    certificates?: string[];
    nonce?: string;
    nonceSignature?: string;
    walletAccountId?: string;
    deviceId?: string;
  };
}

export interface WalletProvisionAnswer {
  provisionRequestResult: {
    encryptedPassData?: string;
    activationData?: string;
    ephemeralPublicKey?: string;
    pushTokenizeRequestData?: {
      network: string;
      opaquePaymentCard: string;
      tokenServiceProvider: string;
      displayName: string;
      lastDigits: string;
    };
  };
}
