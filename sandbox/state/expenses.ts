/*
 * Turns an owner, a kind of purchase, a time and a stage into a full expense, and builds the
 * starting records from lists of these. In expense the stage settles the status, approval, coding
 * and documents; drive and trip start from its result and replace what differs for a journey. The
 * lists then go through numbered, which sorts them and gives out the ids, so a draft has no id of
 * its own before that. Apart from this path, newExpense completes a single expense whose id the
 * caller already has.
 */
import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import { FileType } from '#/contracts/exports/fileType';
import type {
  CustomFieldEntry,
  ExpenseDocument,
  ExpenseProof,
  ExpenseRecord,
  SelectedCustomFieldValue,
} from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus as ApprovalStatus } from '#/contracts/requests/expenseApprovals';
import { byId } from './byId';
import { dayAt, earlierToday } from './dates';
import { fxRate } from './fxRates';
import { purchases, type Purchase } from './purchases';
import { driveToCardiff, tripToOslo } from './trips';
import type { Writable } from './Writable';

export interface ApprovalStep {
  action: Action;
  actorId: string;
  reason?: string;
}

/** An expense as it's kept; what the app sees besides follows from the documents and settings. */
export interface Expense extends Omit<
  Writable<ExpenseRecord>,
  'category' | 'document' | 'approval'
> {
  /**
   * Decides which custom fields expense fills in and which currency its rate leads to.
   */
  accountId: string;
  /**
   * What was read from or noted about the proof, such as its date; the files themselves are in
   * documents.
   */
  document: Omit<ExpenseProof, 'hasProof'>;
  documents: ExpenseDocument[];
  approval: Writable<ExpenseRecord['approval']> & {
    /**
     * Stays set on a returned expense too, although its approval status is back at draft.
     */
    submittedAt?: string;
    /** The newest first. */
    steps: ApprovalStep[];
  };
}

/**
 * Approval may be given in part, since newExpense merges it with the defaults instead of taking it
 * whole.
 */
type NewExpense = Pick<Expense, 'id' | 'accountId' | 'ownerId' | 'title' | 'paymentType'> &
  Partial<Omit<Expense, 'approval'>> & { approval?: Partial<Expense['approval']> };

/** With whatever wasn't given as it is at first. */
export function newExpense({ reconciliation, approval, ...given }: NewExpense): Expense {
  // The given values follow the plain defaults and so replace them. Reconciliation and approval
  // are taken out beforehand and merged one level deep; otherwise a given totalAmount alone would
  // drop customFields2, and a given status alone would drop the steps.
  return {
    status: ExpenseStatus.Draft,
    createdAt: new Date().toISOString(),
    isPaid: false,
    document: {},
    documents: [],
    ...given,
    reconciliation: { customFields2: {}, ...reconciliation },
    approval: { id: `${given.id}-approval`, status: ApprovalStatus.Draft, steps: [], ...approval },
  };
}

/** How far an expense has come. */
type Stage =
  | 'new'
  | 'withReceipt'
  | 'ready'
  | 'pending'
  | 'returned'
  | 'rejected'
  | 'approved'
  | 'reviewed'
  | 'archived';

/**
 * The kind is needed only until numbered has made the id from it, and is left out of the kept
 * expense.
 */
type Draft = Omit<Expense, 'id'> & { kind: string };
type Details = Partial<Omit<Expense, 'id'>>;

/**
 * Stages that aren't listed keep the expense a draft. That includes 'pending' and 'approved',
 * whose progress shows in the approval alone.
 */
const statuses: Partial<Record<Stage, ExpenseStatus>> = {
  reviewed: ExpenseStatus.Ready,
  archived: ExpenseStatus.Archived,
};

/**
 * 'returned' is left out on purpose of the fallback in expense: the approval is a draft again, and
 * only its steps tell that it was sent back.
 */
const approvalStatuses: Partial<Record<Stage, ApprovalStatus>> = {
  pending: ApprovalStatus.Pending,
  rejected: ApprovalStatus.Rejected,
  approved: ApprovalStatus.Approved,
  reviewed: ApprovalStatus.Approved,
  archived: ApprovalStatus.Approved,
};

/**
 * The last step of a stage, still without the person who took it; expense adds the decider. A
 * stage with an entry here also counts as submitted.
 */
const decisions: Partial<Record<Stage, Omit<ApprovalStep, 'actorId'>>> = {
  returned: { action: Action.Return, reason: 'Which customer was this for?' },
  rejected: { action: Action.Reject, reason: 'This was a private purchase.' },
  approved: { action: Action.Approve },
  reviewed: { action: Action.Approve },
  archived: { action: Action.Approve },
};

/**
 * Links run both ways: parentId leads up the tree and childId down to the value chosen below, with
 * null at either end.
 */
const selected = (
  label: string,
  parentId: string | null = null,
  childId: string | null = null,
): SelectedCustomFieldValue => ({ label, parentId, externalId: null, owner: null, childId });

/**
 * The chosen value comes with all its ancestors: 'south-west' leads down to 'bristol' and that to
 * 'bristol-shop'. Ids, labels and the external id repeat those of the cost centre in
 * createCustomFields, so change both together.
 */
const bristolShop: CustomFieldEntry = {
  label: 'Cost centre',
  externalSource: 'ledger',
  externalId: 'cc',
  selectedValues: {
    'bristol-shop': selected('Bristol shop', 'bristol'),
    bristol: selected('Bristol', 'south-west', 'bristol-shop'),
    'south-west': selected('South West', null, 'bristol'),
  },
};

const sales: CustomFieldEntry = {
  label: 'Teams',
  externalSource: null,
  externalId: null,
  selectedValues: { 'uk-sales': selected('Sales') },
};

/** What the people of an account fill in, so that nothing is missing. */
function codingOf(accountId: string, ownerId: string, categoryId: string) {
  const coding: Record<string, CustomFieldEntry> = {};
  // The cost centre is required in this account. The German Kostenstelle isn't, so an expense
  // there can be coded without one.
  if (accountId === 'halden-uk') coding['cost-centre'] = bristolShop;
  if (ownerId === 'oliver') coding.teams = sales;
  if (categoryId === 'client-meals') {
    coding.guests = { label: 'Guests', value: 'Ana Duarte, Northbay Tents' };
  }
  return coding;
}

/**
 * Builds a draft from the purchase of that kind. The details are spread last and replace whole
 * properties: a given reconciliation or approval must be complete, as nothing is merged into it.
 */
function expense(
  ownerId: string,
  kind: keyof typeof purchases,
  createdAt: string,
  stage: Stage,
  details: Details = {},
): Draft {
  const bought: Purchase = purchases[kind];
  // Account and payment type are settled before the rest because the rate, the coding and the
  // decider depend on them.
  const accountId = details.accountId ?? 'halden-uk';
  const paymentType = details.paymentType ?? bought.paymentType;
  // The first two stages have no category, supplier or document data yet; 'withReceipt' differs
  // from 'new' only by its file.
  const isCoded = stage !== 'new' && stage !== 'withReceipt';
  const decision = decisions[stage];
  // Nobody decides on their own expense here: Maya's go to Ines, as do card payments, and the rest
  // go to Maya. Oliver's archived software, paid by bank, is thus approved by Maya.
  const decider = ownerId === 'maya' || paymentType === ExpensePaymentType.Card ? 'ines' : 'maya';
  // A decision implies an earlier submission, so decided stages get a submittedAt and two steps,
  // the decision before the creation because the newest stands first. A pending one has just the
  // creation, and 'ready' has no steps.
  const isSubmitted = stage === 'pending' || decision;
  return {
    kind,
    accountId,
    ownerId,
    title: bought.title,
    paymentType,
    status: statuses[stage] ?? ExpenseStatus.Draft,
    createdAt,
    isPaid: stage === 'archived',
    categoryId: isCoded ? bought.categoryId : undefined,
    supplier: isCoded ? (bought.supplier ?? null) : null,
    document: isCoded ? { date: createdAt, attachmentType: bought.attachmentType } : {},
    documents: stage === 'new' ? [] : [receipt(bought.receipt)],
    reconciliation: {
      totalAmount: bought.amount,
      currency: bought.currency,
      fxRate: fxRate(bought.currency, accountId === 'halden-uk' ? 'GBP' : 'EUR'),
      isFxOfficial: true,
      customFields2: isCoded ? codingOf(accountId, ownerId, bought.categoryId) : {},
    },
    approval: {
      id: '',
      status: approvalStatuses[stage] ?? ApprovalStatus.Draft,
      submittedAt: isSubmitted ? createdAt : undefined,
      steps: [
        ...(decision ? [{ ...decision, actorId: decider }] : []),
        ...(isSubmitted ? [{ action: Action.Create, actorId: ownerId }] : []),
      ],
    },
    ...details,
  };
}

/**
 * The file name serves as id and address alike, and any ending but '.pdf' counts as a JPEG.
 */
const receipt = (file: string, documentType?: FileType): ExpenseDocument => ({
  id: file,
  url: `/files/${file}`,
  contentType: file.endsWith('.pdf') ? 'application/pdf' : 'image/jpeg',
  documentType,
});

/** Ids count each person's purchases of a kind from the newest: "maya-taxi-1". */
function numbered(drafts: Draft[]): Record<string, Expense> {
  const counts: Record<string, number> = {};
  // Times are ISO strings in UTC, so comparing them as text puts them in order of time. The sort
  // rearranges the array it was given, which is fine for the new arrays passed in here; equal
  // times keep their order.
  const newestFirst = drafts.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  return byId(
    newestFirst.map(({ kind, ...details }) => {
      // Accounts aren't told apart: Maya's German 'kaffee' of 2 days ago is "maya-kaffee-1", the
      // British one of 4 days ago "maya-kaffee-2" and the German one of 10 days ago
      // "maya-kaffee-3". Adding a newer purchase of a kind moves the numbers of the older ones.
      const name = `${details.ownerId}-${kind}`;
      counts[name] = (counts[name] ?? 0) + 1;
      const id = `${name}-${counts[name]}`;
      return { ...details, id, approval: { ...details.approval, id: `${id}-approval` } };
    }),
  );
}

/** What Maya buys every so many days; she hasn't handed anything in for a month. */
const habits: [kind: keyof typeof purchases, everyDays: number, time: string][] = [
  ['coffee', 3, '08:40'],
  ['taxi', 4, '17:50'],
  ['lunch', 5, '12:55'],
  ['train', 7, '07:05'],
  ['fuel', 9, '16:20'],
  ['stationery', 11, '11:15'],
  ['hotel', 14, '09:30'],
  ['software', 30, '06:00'],
];

/**
 * The older, the further along. Up to day 33 the remainder picks the stage: day 3 is 'ready', day
 * 4 'new' and day 5 'withReceipt'. Then days 34 to 40 are pending, 41 to 50 approved, 51 to 65
 * reviewed, and older ones archived.
 */
function stageAfter(days: number): Stage {
  if (days <= 33) return (['ready', 'new', 'withReceipt'] as const)[days % 3] ?? 'new';
  if (days <= 40) return 'pending';
  if (days <= 50) return 'approved';
  return days <= 65 ? 'reviewed' : 'archived';
}

/**
 * Days run from 1 to 90; day 0 would match each habit at once, as 0 leaves no remainder. On day 12
 * both coffee (every 3) and taxi (every 4) come up, and both are 'ready'.
 */
const mayasHabits = () =>
  Array.from({ length: 90 }, (_, index) => index + 1).flatMap((days) =>
    habits
      .filter(([, everyDays]) => days % everyDays === 0)
      .map(([kind, , time]) => expense('maya', kind, dayAt(days, time), stageAfter(days))),
  );

const { Bank, Cash, Mileage, PerDiem, Reimbursable } = ExpensePaymentType;

/**
 * Starts as a fuel purchase for its category and dates, but with a kind of its own, so that drives
 * are counted apart from fuel. The payment type is replaced after expense has chosen the decider,
 * which has no effect at the stages used here, as they have no decision.
 */
const drive = (ownerId: string, createdAt: string, stage: Stage): Draft => ({
  ...expense(ownerId, 'fuel', createdAt, stage),
  kind: 'drive',
  title: 'Drive to Cardiff',
  paymentType: Mileage,
  supplier: null,
  mileage: driveToCardiff(),
  documents: [receipt('route-map.jpg', FileType.MileageRouteMap)],
  reconciliation: {
    totalAmount: 19.8,
    currency: 'GBP',
    fxRate: 1,
    isFxOfficial: true,
    customFields2: codingOf('halden-uk', ownerId, 'fuel'),
  },
});

/**
 * It's handed in three days after the day passed to tripToOslo: with 12, the expense dates from 9
 * days ago. Documents and document data are emptied again because expense would fill them in from
 * the hotel purchase.
 */
const trip = (ownerId: string, days: number, stage: Stage): Draft => ({
  ...expense(ownerId, 'hotel', dayAt(days - 3, '10:10'), stage),
  kind: 'trip',
  title: 'Per diem Oslo',
  paymentType: PerDiem,
  categoryId: 'allowances',
  supplier: null,
  perDiem: tripToOslo(days),
  documents: [],
  document: {},
  reconciliation: {
    totalAmount: 168,
    currency: 'GBP',
    fxRate: 1,
    isFxOfficial: true,
    customFields2: codingOf('halden-uk', ownerId, 'allowances'),
  },
});

/**
 * Single cases laid over the habits, so they share the counting: today's taxi is the newest and
 * becomes "maya-taxi-1". Where a reconciliation is given it replaces the computed one, which is
 * why the cost centre is written out again.
 */
const mayasSpecials = () => [
  expense('maya', 'taxi', earlierToday(40), 'new'),
  expense('maya', 'coffee', earlierToday(95), 'withReceipt'),
  expense('maya', 'stationery', dayAt(1, '15:05'), 'ready', { title: 'Tape', note: 'Shop window' }),
  expense('maya', 'lunch', dayAt(2, '20:45'), 'ready', {
    title:
      'Dinner with the organisers of the Spring Outdoor Fair after the second day of setting up the stand, the climbing wall and the tent village',
    note: 'They want us back next year, with a bigger stand.',
  }),
  // What was spent abroad is worth something else at home.
  expense('maya', 'kaffee', dayAt(4, '10:20'), 'ready'),
  expense('maya', 'parken', dayAt(4, '18:40'), 'withReceipt'),
  expense('maya', 'leaflets', dayAt(3, '09:00'), 'ready', { purchaseOrderId: 'uk-leaflets' }),
  expense('maya', 'software', dayAt(6, '06:00'), 'ready', {
    subscription: { id: 'design-tool', description: 'Team plan, 6 seats' },
  }),
  expense('maya', 'train', dayAt(8, '07:05'), 'returned', { paymentType: Reimbursable }),
  expense('maya', 'hotel', dayAt(44, '21:00'), 'approved', { paymentType: Reimbursable }),
  expense('maya', 'taxi', dayAt(36, '23:10'), 'rejected', { paymentType: Reimbursable }),
  drive('maya', dayAt(5, '14:30'), 'ready'),
  trip('maya', 12, 'ready'),
  // The guests were left empty: the platform still waits for them, the phone's list doesn't.
  ...[3, 9, 16].map((days) =>
    expense('maya', 'lunch', dayAt(days, '13:20'), 'ready', {
      title: 'Lunch at the market',
      paymentType: Cash,
      reconciliation: {
        totalAmount: 22,
        currency: 'GBP',
        fxRate: 1,
        isFxOfficial: true,
        customFields2: { 'cost-centre': bristolShop, guests: { label: 'Guests', value: '' } },
      },
    }),
  ),
];

/**
 * Passed as details, it makes expense reckon the rate to euros instead of pounds and leave out the
 * British cost centre.
 */
const german = { accountId: 'halden-de' };

/**
 * The stage alone gives a pending expense one step, so the leaflets bring a complete approval with
 * Ines's step ahead of Oliver's. Its id is set by numbered, like that of the others.
 */
const everybodyElses = () => [
  expense('oliver', 'taxi', dayAt(1, '19:30'), 'new'),
  expense('oliver', 'coffee', dayAt(1, '08:15'), 'ready'),
  expense('oliver', 'train', dayAt(2, '06:50'), 'pending'),
  expense('oliver', 'hotel', dayAt(3, '10:00'), 'pending', {
    paymentType: Reimbursable,
    note: 'The card reader at the hotel was broken',
  }),
  expense('oliver', 'stationery', dayAt(5, '11:40'), 'pending', { paymentType: Reimbursable }),
  // Ines has approved it; now it's Maya's turn.
  expense('oliver', 'leaflets', dayAt(6, '14:00'), 'pending', {
    note: 'Leaflets for the spring fair',
    approval: {
      id: '',
      status: ApprovalStatus.Pending,
      submittedAt: dayAt(6, '14:00'),
      steps: [
        { action: Action.Approve, actorId: 'ines' },
        { action: Action.Create, actorId: 'oliver' },
      ],
    },
  }),
  drive('oliver', dayAt(4, '17:15'), 'pending'),
  trip('oliver', 11, 'pending'),
  expense('oliver', 'lunch', dayAt(9, '13:05'), 'returned'),
  expense('oliver', 'fuel', dayAt(20, '07:45'), 'approved'),
  expense('oliver', 'software', dayAt(52, '06:00'), 'archived', { paymentType: Bank }),
  expense('leo', 'coffee', dayAt(1, '09:10'), 'withReceipt'),
  expense('ines', 'train', dayAt(2, '08:00'), 'ready'),
  expense('maya', 'kaffee', dayAt(2, '09:20'), 'new', german),
  expense('maya', 'parken', dayAt(2, '17:45'), 'withReceipt', german),
  expense('maya', 'kaffee', dayAt(10, '09:25'), 'ready', german),
  expense('maya', 'parken', dayAt(40, '18:05'), 'reviewed', {
    ...german,
    paymentType: Reimbursable,
  }),
  expense('jonas', 'parken', dayAt(1, '18:20'), 'pending', {
    ...german,
    paymentType: Reimbursable,
    note: 'Aufbau am Messestand',
  }),
  expense('jonas', 'kaffee', dayAt(3, '08:05'), 'new', german),
  expense('tomasz', 'kaffee', dayAt(5, '08:30'), 'pending', {
    ...german,
    paymentType: Reimbursable,
  }),
];

/**
 * The order of the three lists matters only for equal times, as numbered sorts them together.
 */
export const createExpenses = () =>
  numbered([...mayasHabits(), ...mayasSpecials(), ...everybodyElses()]);

/** So many expenses of Maya in the British account, twelve a day, all waiting for her. */
export function createManyExpenses(count: number): Record<string, Expense> {
  const kinds = ['coffee', 'taxi', 'lunch', 'train', 'fuel', 'stationery'] as const;
  const stages = ['new', 'withReceipt', 'ready'] as const;
  return numbered(
    Array.from({ length: count }, (_, index) => {
      // Twelve hours a day, from 20 down to 9, so a higher index is always older and the ids of a
      // kind rise with it.
      const hour = String(20 - (index % 12)).padStart(2, '0');
      const kind = kinds[index % kinds.length] ?? 'coffee';
      // The stage changes after a full round of six kinds, so each kind meets each stage within 18
      // expenses. Index 13 is a taxi, 'ready', at 19:15 two days ago, and becomes "maya-taxi-3".
      const stage = stages[Math.floor(index / kinds.length) % stages.length] ?? 'new';
      return expense('maya', kind, dayAt(1 + Math.floor(index / 12), `${hour}:15`), stage);
    }),
  );
}
