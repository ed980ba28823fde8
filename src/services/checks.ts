import { arrayOf, dictionaryOf, flag, number, record, suchThat, text } from '#/services/shapes';

const money = { id: text, amount: number, currency: text };
const confirmable = { id: text, status: text, expiresAt: text };
const status = record({ status: text });

/**
 * What the app relies on where money or access depends on an answer. Whatever else a record holds
 * passes as it is.
 */
export const checks = {
  newId: suchThat(text, (id) => id !== ''),
  hasSecurityCode: record({ hasSecurityCode: flag }),
  user: record({ id: text }),
  signUpCredentials: record({ email: text, tempPassword: text }),
  identityTokens: record({ idToken: text, accessToken: text }),
  authInfo: record({
    mfaRequired: flag,
    mfaEnabled: flag,
    allowedFactors: record(),
    configuredFactors: record(),
    clientIds: record(),
  }),
  deviceRegistration: record({ userId: text, token: text }),
  status,
  /** Without its key a device could never prove itself again. */
  newPushFactor: record({ sid: text, key: text }),
  isValid: record({ isValid: flag }),
  mileageConfig: record({
    distanceUnit: text,
    ratesConfig: record({
      rateType: text,
      vehicles: dictionaryOf(record({ rates: record() })),
    }),
  }),
  totalDistance: record({ totalDistance: number }),
  /** A request as it stands after a decision on it, or right after it was made. */
  request: status,
  bulkApproval: record({
    expenseIds: arrayOf(text),
    cardRequestIds: arrayOf(text),
    purchaseOrderIds: arrayOf(text),
  }),
  payment: record({ ...money, ...confirmable }),
  bulkBalancePayment: record({ ...confirmable, balancePayments: arrayOf(record(money)) }),
  bulkExternalPayment: record({ ...confirmable, externalPayments: arrayOf(record(money)) }),
  pendingPayments: dictionaryOf(
    record({ paymentIds: arrayOf(text), bulkPaymentIds: arrayOf(text) }),
  ),
  challenges: arrayOf(
    record({
      accountId: text,
      challengeId: text,
      expiresAt: text,
      transaction: record({ amount: text, currency: text }),
    }),
  ),
};
