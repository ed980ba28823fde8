import { CardRequestType } from '#/contracts/cards/cardRequests';
import {
  arrayOf,
  listOf,
  number,
  optional,
  record,
  suchThat,
  text,
  usableOf,
  type Shape,
} from '#/services/shapes';

const itemsOf = (shape: Shape) => record({ items: listOf(shape) });

const identified = record({ id: text });

/** Whoever isn't known has no name: what they did still counts. */
const person: Shape = (...answer) => {
  try {
    return identified(...answer);
  } catch {
    return { id: '', name: '', email: '' };
  }
};

const trail = optional(usableOf(record({ action: text, actor: person })));

/** Money is asked for on one card, of one kind or the other. */
const cardRequest = suchThat(
  record({ id: text, accountId: text, metadata: record(), auditLogs: trail }),
  ({ type, cardId, linkedCardId }) =>
    type === CardRequestType.Card || Boolean(cardId) !== Boolean(linkedCardId),
);

const expenseRequest = record({ accountId: text, expense: identified, auditLogs: trail });

const purchaseOrderRequest = record({
  accountId: text,
  purchaseOrder: record({ id: text, owner: record() }),
  auditLogs: trail,
});

const message = record({
  id: text,
  type: text,
  createdAt: text,
  sender: person,
  data: record({
    cardRequest: optional(cardRequest),
    expenseRequest: optional(expenseRequest),
    purchaseOrderRequest: optional(purchaseOrderRequest),
    triageEmailRequest: optional(record({ id: text, file: record() })),
  }),
});

const customField = record({
  id: text,
  label: text,
  values: optional(usableOf(record({ id: text, label: text }))),
});

const category: Shape = record({
  id: text,
  text,
  children: optional(usableOf((...child) => category(...child))),
});

const card = record({ id: text, currency: text, status: record({ value: text }) });

const subscription = record({
  amount: record({ value: number, currency: text }),
  nextDueDate: suchThat(text, (date) => !Number.isNaN(Date.parse(date))),
  expenses: arrayOf(record()),
});

/** What the app relies on in the records that it lists. */
export const records = {
  auditLogs: record({ items: trail }),
  cards: itemsOf(card),
  categories: listOf(category),
  customField,
  customFields: listOf(customField),
  expenses: itemsOf(record({ id: text, createdAt: text })),
  message,
  messages: itemsOf(message),
  purchaseOrders: itemsOf(identified),
  purchaseOrderItems: itemsOf(identified),
  subscriptions: itemsOf(subscription),
  suppliers: itemsOf(record({ id: text, name: text })),
};
