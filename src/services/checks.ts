import * as z from 'zod/mini';

/** A check is made when its first answer arrives: the start of the app needs few. */
export const once = <Schema>(make: () => Schema) => {
  let made: Schema | undefined;
  return () => (made ??= make());
};

const payment = once(() =>
  z.looseObject({
    id: z.string(),
    amount: z.number(),
    currency: z.string(),
    expiresAt: z.string(),
  }),
);

const bulkPayment = (payments: 'balancePayments' | 'externalPayments') =>
  once(() =>
    z.looseObject({ id: z.string(), expiresAt: z.string(), [payments]: z.array(payment()) }),
  );

/**
 * What the app relies on where money or access depends on an answer. Whatever else a record holds
 * passes as it is.
 */
export const checks = {
  newId: once(() => z.string().check(z.minLength(1))),
  hasSecurityCode: once(() => z.looseObject({ hasSecurityCode: z.boolean() })),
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
  /** A request as it stands after a decision on it, or right after it was made. */
  request: once(() => z.looseObject({ status: z.string() })),
  payment,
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
