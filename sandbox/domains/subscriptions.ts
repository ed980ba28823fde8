import { Policy } from '#/access/Policy';
import { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type { SubscriptionWireRecord } from '#/contracts/records/subscriptions';
import type { Wire } from '#/contracts/Wire';
import { endpoint } from '#/services/endpoint';
import { mainApi } from '#/services/paths';
import { allow, fullNameOf, may } from '../http/access';
import type { Call } from '../http/Call';
import { Reply } from '../http/Reply';
import type { Records } from '../state/records';
import type { Subscription } from '../state/subscriptions';
import { cardRecord, linkedCardRecord } from './cards';
import type { Apis } from './domains';

const logoPicture = endpoint<string>('GET', '/supplier-logos/:name');

export function subscriptions({ '/platform': platform }: Apis) {
  platform.on(mainApi.subscriptions.list, (call) => {
    const account = allow(call, Policy.ExpenseSubscriptions_View);
    const seesOthers = may(call.person, account, Policy.Subscriptions_Others_View);
    return {
      items: Object.values(call.records.subscriptions)
        .filter(({ accountId }) => accountId === account.id)
        .filter(({ userId }) => seesOthers || userId === call.person.id)
        .map((subscription) => subscriptionRecord(call, subscription)),
    };
  });

  platform.on(mainApi.subscriptions.logos, (call) => {
    allow(call, Policy.Supplier_Logos_View);
    const known = new Set(
      Object.values(call.records.subscriptions).map(({ supplierName }) => supplierName),
    );
    return {
      items: call.query
        .getAll('supplierNames')
        .filter((name) => known.has(name))
        .map((name) => logoOf(call, name)),
    };
  });

  platform.on(
    logoPicture,
    (call) => Reply.file(Buffer.from(drawLogo(call.param('name'))), 'image/svg+xml'),
    'anyone',
  );
}

function subscriptionRecord(
  call: Call<unknown>,
  { accountId: _, userId, cardId, ...subscription }: Subscription,
): Wire<SubscriptionWireRecord> {
  const owner = call.records.people[userId];
  return {
    ...subscription,
    logo: logoOf(call, subscription.supplierName),
    card: cardOf(call.records, subscription.paymentSourceType, cardId),
    owner: owner && {
      id: owner.id,
      name: fullNameOf(owner),
      createdAt: subscription.createdAt,
    },
  };
}

function cardOf(records: Records, source: PaymentSourceType, cardId = '') {
  if (source === PaymentSourceType.LinkedCard) {
    const card = records.linkedCards[cardId];
    return card && linkedCardRecord(records, card);
  }
  const card = source === PaymentSourceType.Card ? records.cards[cardId] : undefined;
  return card && cardRecord(records, card);
}

function logoOf({ request }: Call<unknown>, name: string) {
  const url = `http://${request.headers.host}/platform/supplier-logos/${encodeURIComponent(name)}`;
  return { name, url };
}

/** A ring in a colour of the supplier's own. */
function drawLogo(name: string) {
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 7, 0) % 360;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
  <rect width="64" height="64" rx="14" fill="hsl(${hue} 55% 42%)"/>
  <circle cx="32" cy="32" r="15" fill="none" stroke="#fff" stroke-width="8"/>
</svg>`;
}
