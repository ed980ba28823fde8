import * as z from 'zod/mini';

/** Builds a schema lazily, on first use, because app startup needs only a few of them. */
export const once = <Schema>(make: () => Schema) => {
  let made: Schema | undefined;
  return () => (made ??= make());
};

const money = { id: z.string(), amount: z.number(), currency: z.string() };
const confirmable = { id: z.string(), status: z.string(), expiresAt: z.string() };

const bulkPayment = (payments: 'balancePayments' | 'externalPayments') =>
  once(() => z.looseObject({ ...confirmable, [payments]: z.array(z.looseObject(money)) }));

/**
 * Schemas for the responses that money or access depends on. They validate only the fields that the
 * app relies on, and let all others through.
 */
export const checks = {
  newId: once(() => z.string().check(z.minLength(1))),
  hasSecurityCode: once(() => z.looseObject({ hasSecurityCode: z.boolean() })),
  user: once(() => z.looseObject({ id: z.string() })),
  signUpCredentials: once(() => z.looseObject({ email: z.string(), tempPassword: z.string() })),
  identityTokens: once(() => z.looseObject({ idToken: z.string(), accessToken: z.string() })),
  authInfo: once(() =>
    z.looseObject({
      mfaRequired: z.boolean(),
      mfaEnabled: z.boolean(),
      allowedFactors: z.looseObject({}),
      configuredFactors: z.looseObject({}),
      clientIds: z.looseObject({}),
    }),
  ),
  deviceRegistration: once(() => z.looseObject({ userId: z.string(), token: z.string() })),
  status: once(() => z.looseObject({ status: z.string() })),
  /** The key is required, because without it the device could never authenticate again. */
  newPushFactor: once(() => z.looseObject({ sid: z.string(), key: z.string() })),
  isValid: once(() => z.looseObject({ isValid: z.boolean() })),
  mileageConfig: once(() =>
    z.looseObject({
      distanceUnit: z.string(),
      ratesConfig: z.looseObject({
        rateType: z.string(),
        vehicles: z.record(z.string(), z.looseObject({ rates: z.looseObject({}) })),
      }),
    }),
  ),
  totalDistance: once(() => z.looseObject({ totalDistance: z.number() })),
  /** A funds, card or approval request, as the API returns it after a read or a change. */
  request: once(() => z.looseObject({ status: z.string() })),
  bulkApproval: once(() =>
    z.looseObject({
      expenseIds: z.array(z.string()),
      cardRequestIds: z.array(z.string()),
      purchaseOrderIds: z.array(z.string()),
    }),
  ),
  payment: once(() => z.looseObject({ ...money, ...confirmable })),
  bulkBalancePayment: bulkPayment('balancePayments'),
  bulkExternalPayment: bulkPayment('externalPayments'),
  pendingPayments: once(() =>
    z.record(
      z.string(),
      z.looseObject({ paymentIds: z.array(z.string()), bulkPaymentIds: z.array(z.string()) }),
    ),
  ),
  challenges: once(() =>
    z.array(
      z.looseObject({
        accountId: z.string(),
        challengeId: z.string(),
        expiresAt: z.string(),
        transaction: z.looseObject({ amount: z.string(), currency: z.string() }),
      }),
    ),
  ),
};
