import type { CardStatus } from '#/contracts/cards/cardStatus';
import type {
  DigitalWalletDeviceType,
  DigitalWalletProvider,
  DigitalWalletTokenStatus,
} from '#/contracts/cards/digitalWallets';
import type { GenericCard } from '#/contracts/cards/genericCard';
import type * as SpendPolicies from '#/contracts/cards/SpendPolicies';

export interface CardStatusRecord {
  readonly value: CardStatus;
  readonly display?: string;
}

export interface ApprovalRule {
  readonly approvalType: SpendPolicies.ApprovalType;
  /** The highest amount that the rule applies to. If unset, there is no upper limit. */
  readonly amount?: number;
  readonly userId?: string;
  readonly userName?: string;
  readonly groupName?: string;
}

export type Weekday =
  'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday';

export interface SpendTimeLimit {
  readonly timezone?: string;
  /** `rangeFrom` and `rangeTo` are times of day, such as "09:00". */
  readonly days: readonly {
    readonly dayOfWeek: Weekday;
    readonly rangeFrom?: string;
    readonly rangeTo?: string;
  }[];
}

/** The rules under which a card may be used. */
export interface SpendPolicy {
  readonly id: string;
  readonly name: string;
  readonly isDefault?: boolean;
  readonly monthlyBudget?: number;
  readonly dailyLimit?: number;
  readonly singleTransactionLimit?: number;
  readonly allowOnlinePayments?: boolean;
  readonly allowCash?: boolean;
  readonly allowAtmRequestsWithdrawal?: boolean;
  readonly limitMode?: SpendPolicies.LimitMode;
  readonly approvalMode?: SpendPolicies.ApprovalMode;
  readonly approvalRules?: readonly ApprovalRule[];
  readonly autoBlockingRules?: { readonly maxLateExpensesCount?: number };
  readonly merchantRules?: {
    readonly action?: SpendPolicies.MerchantRuleAction;
    readonly merchants: readonly { readonly merchantName: string }[];
  };
  readonly timeLimit?: SpendTimeLimit;
  readonly countryLimit?: {
    readonly type: 'blacklist' | 'whitelist';
    readonly countries: readonly { readonly code: string }[];
  };
}

export interface DigitalWalletToken {
  readonly digitalWalletProvider: DigitalWalletProvider;
  /** The wallet's token id, a colon and, for Apple Pay, the card's PAN reference id. */
  readonly digitalWalletProviderToken: string;
  readonly cardId: string;
  readonly status: DigitalWalletTokenStatus;
  readonly updatedAt: string;
}

export interface DeliveryAddress {
  readonly address: string;
  readonly address2?: string;
  readonly city: string;
  readonly country: string;
  readonly postalCode: string;
  readonly state?: string;
}

/** A Corvane or linked card, together with its Apple Pay and Google Pay tokens. */
export interface GenericUserCard extends GenericCard {
  readonly digitalWalletTokens: readonly DigitalWalletToken[];
}

export interface IssueCardsRequest {
  readonly balanceId: string;
  readonly isPhysical: boolean;
  readonly emails: readonly string[];
  readonly deliveryAddress?: DeliveryAddress;
  readonly limit?: number;
  readonly isATMAllowed?: boolean;
  readonly policyId?: string;
}

export interface WalletProvisionRequest {
  readonly digitalWalletProvider: DigitalWalletProvider;
  readonly provisionRequestData: {
    readonly deviceType: DigitalWalletDeviceType;
    readonly provisioningAppVersion: string;
    readonly certificates?: readonly string[];
    readonly nonce?: string;
    readonly nonceSignature?: string;
    readonly walletAccountId?: string;
    readonly deviceId?: string;
  };
}

export interface WalletProvisionAnswer {
  readonly provisionRequestResult: {
    readonly encryptedPassData?: string;
    readonly activationData?: string;
    readonly ephemeralPublicKey?: string;
    readonly pushTokenizeRequestData?: {
      readonly network: string;
      readonly opaquePaymentCard: string;
      readonly tokenServiceProvider: string;
      readonly displayName: string;
      readonly lastDigits: string;
    };
  };
}
