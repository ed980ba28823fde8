/** Names the fields that can't be used; whatever else a record holds passes as it is. */
export type Check = (value: unknown) => string[];

const check =
  (isUsable: (value: unknown) => boolean): Check =>
  (value) =>
    isUsable(value) ? [] : [''];

const text = check((value) => typeof value === 'string');
const number = check((value) => typeof value === 'number');
const flag = check((value) => typeof value === 'boolean');

const fields =
  (checks: Record<string, Check>): Check =>
  (value) =>
    isRecord(value)
      ? Object.entries(checks).flatMap(([name, it]) => within(name, it(value[name])))
      : [''];

const each =
  (item: Check): Check =>
  (value) =>
    isRecord(value) ? Object.entries(value).flatMap(([name, it]) => within(name, item(it))) : [''];

const listOf =
  (item: Check): Check =>
  (value) =>
    Array.isArray(value) ? value.flatMap((it, index) => within(String(index), item(it))) : [''];

const within = (name: string, inner: string[]) => inner.map((it) => (it ? `${name}.${it}` : name));

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const payment = fields({ id: text, amount: number, currency: text, expiresAt: text });

/** What the app relies on where money or access depends on an answer. */
export const checks = {
  newId: check((value) => typeof value === 'string' && value !== ''),
  hasSecurityCode: fields({ hasSecurityCode: flag }),
  isValid: fields({ isValid: flag }),
  /** A request as it stands after a decision on it, or right after it was made. */
  request: fields({ status: text }),
  bulkApproval: fields({
    expenseIds: listOf(text),
    cardRequestIds: listOf(text),
    purchaseOrderIds: listOf(text),
  }),
  payment,
  bulkBalancePayment: fields({ id: text, expiresAt: text, balancePayments: listOf(payment) }),
  bulkExternalPayment: fields({ id: text, expiresAt: text, externalPayments: listOf(payment) }),
  pendingPayments: each(fields({ paymentIds: listOf(text), bulkPaymentIds: listOf(text) })),
  challenges: listOf(
    fields({
      accountId: text,
      challengeId: text,
      expiresAt: text,
      transaction: fields({ amount: text, currency: text }),
    }),
  ),
};
