import { Action } from '#/contracts/auditLogs/cardRequestActions';
import { CardRequestType } from '#/contracts/cards/cardRequests';
import { CardType } from '#/contracts/cards/cards';
import type {
  AuditLogEntry,
  CardRequestRecord,
  RequestApprovalRule,
} from '#/contracts/records/requests';
import { RequestApprovalType } from '#/contracts/requests/approvals';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { byId } from './byId';
import { dayAt, daysAgo } from './dates';
import type { Writable } from './Writable';

/** A request as it's kept; whom it waits for follows from its first rule and the team. */
export interface CardRequest extends Omit<
  Writable<CardRequestRecord>,
  'approvalRules' | 'approvers' | 'userTeams' | 'userCardsCount' | 'accountName'
> {
  teamId?: string;
  approvalRules: RequestApprovalRule[];
  /** The newest first. */
  auditLogs: AuditLogEntry[];
}

const people = {
  maya: { id: 'maya', name: 'Maya Lindqvist', email: 'maya@halden.example' },
  ines: { id: 'ines', name: 'Inês Carvalho', email: 'ines@halden.example' },
  oliver: { id: 'oliver', name: 'Oliver Grant', email: 'oliver@halden.example' },
  priya: { id: 'priya', name: 'Priya Shah', email: 'priya@halden.example' },
  jonas: { id: 'jonas', name: 'Jonas Becker', email: 'jonas@halden.example' },
};

function request(
  requester: keyof typeof people,
  details: Pick<CardRequest, 'id' | 'type' | 'note' | 'metadata' | 'createdAt'> &
    Partial<CardRequest>,
): CardRequest {
  return {
    accountId: 'halden-uk',
    userId: requester,
    status: RequestStatus.Pending,
    approvalRules: [{ type: RequestApprovalType.Admin }],
    auditLogs: [{ action: Action.Create, actor: people[requester] }],
    ...details,
  };
}

export const createCardRequests = (): Record<string, CardRequest> =>
  byId([
    request('oliver', {
      id: 'funds-fair-stand',
      type: CardRequestType.Funds,
      cardId: 'oliver-trade-fairs',
      teamId: 'uk-sales',
      note: 'Deposit for the stand at the spring fair',
      metadata: { amount: 1450, currency: 'GBP' },
      createdAt: daysAgo(1),
    }),
    request('oliver', {
      id: 'cash-market',
      type: CardRequestType.Atm,
      cardId: 'oliver-trade-fairs',
      teamId: 'uk-sales',
      note: 'Change for the market stall',
      metadata: { amount: 120, currency: 'GBP' },
      createdAt: daysAgo(2),
    }),
    request('oliver', {
      id: 'funds-hotel',
      type: CardRequestType.Funds,
      linkedCardId: 'oliver-amex',
      note: 'One more night, the ferry is cancelled',
      metadata: { amount: 185.5, currency: 'GBP' },
      status: RequestStatus.Approved,
      createdAt: daysAgo(16),
      auditLogs: [
        { action: Action.Approve, actor: people.maya },
        { action: Action.Create, actor: people.oliver },
      ],
    }),
    request('oliver', {
      id: 'funds-drone',
      type: CardRequestType.Funds,
      cardId: 'oliver-adverts',
      note: 'A drone for product films',
      metadata: { amount: 2100, currency: 'GBP' },
      status: RequestStatus.Rejected,
      createdAt: daysAgo(34),
      auditLogs: [
        {
          action: Action.Reject,
          actor: people.maya,
          data: { reason: 'Let us rent one first.' },
        },
        { action: Action.Create, actor: people.oliver },
      ],
    }),
    request('priya', {
      id: 'card-priya',
      type: CardRequestType.Card,
      teamId: 'uk-events',
      note: 'I book the venues from now on',
      metadata: { cardType: CardType.Virtual },
      createdAt: daysAgo(3),
    }),
    request('oliver', {
      id: 'card-oliver',
      type: CardRequestType.Card,
      teamId: 'uk-events',
      note: 'A card to leave with the van',
      metadata: { cardType: CardType.Physical },
      approvalRules: [
        { type: RequestApprovalType.TeamManager },
        { type: RequestApprovalType.Admin },
      ],
      createdAt: daysAgo(5),
    }),
    request('jonas', {
      id: 'funds-messe',
      accountId: 'halden-de',
      type: CardRequestType.Funds,
      cardId: 'jonas-messe',
      teamId: 'de-sales',
      note: 'Standmiete für die Messe',
      metadata: { amount: 640, currency: 'EUR' },
      approvalRules: [{ type: RequestApprovalType.Group, groupName: 'Finance' }],
      createdAt: daysAgo(4),
    }),
  ]);

/** So many requests that wait for Maya, twelve a day. */
export const createManyRequests = (count: number): Record<string, CardRequest> =>
  byId(
    Array.from({ length: count }, (_, index) => {
      const hour = String(20 - (index % 12)).padStart(2, '0');
      return request(index % 2 ? 'oliver' : 'priya', {
        id: `funds-${index}`,
        type: CardRequestType.Funds,
        cardId: 'oliver-trade-fairs',
        note: `Purchase ${index}`,
        metadata: { amount: 10 + index, currency: 'GBP' },
        createdAt: dayAt(1 + Math.floor(index / 12), `${hour}:15`),
      });
    }),
  );
