import { isCancel } from 'axios';

import type { UserMessageData } from '#/contracts/records/inbox';
import type { RequestStatus } from '#/contracts/requests/requestStatus';
import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { ServiceError, statusOf } from '#/services/http/errors';
import {
  EarlierGotThrough,
  sendOnce,
  type Attempt,
  type Errand,
  type Sender,
  type Trace,
} from '#/services/http/sendOnce';
import type { InboxService } from '#/services/inbox/InboxService';
import { isAsShown, trailOf } from '#/stores/inbox/shownRequest';
import type { UserMessage } from '#/stores/inbox/UserMessage';

export type Decision = 'approve' | 'reject' | 'return';

/** What the platform says of a request once it has been decided on. */
export type Decided = { status: RequestStatus } | void;

export type DecisionStep = (attempt: Attempt) => Promise<Decided>;

interface Wish {
  /** The request as its user sees it. */
  message: UserMessage;
  /** As its own screen has last shown it, with its trail. */
  opened?: UserMessage;
  decision: Decision;
  step: DecisionStep;
  sender?: Sender;
}

interface Outcome {
  decided: Decided;
  /** How often the user had decided by then; known when the trail told of it. */
  steps?: number;
  /** The request was declined or withdrawn after this approval. */
  isUndone?: boolean;
}

/** It's no longer what the user was shown, or no longer theirs to decide: nothing was sent. */
export class RequestHasChanged extends ServiceError {
  override readonly name = 'RequestHasChanged';

  constructor() {
    super(i18n.t('requests:hasChanged'));
  }
}

/**
 * Brings a decision to the platform once, whether it's made alone or among many: a second approval
 * would be that of the next step, where the same person has to take several.
 */
export async function decideOnce(
  wish: Wish,
  inboxService: Pick<InboxService, 'getById'>,
): Promise<Decided> {
  const { message, opened = message } = wish;
  // A row selected for bulk approval can be newer than what the request's own screen last showed.
  const seen = Math.max(
    ...[message, opened].map(({ data }) => ownSteps(data, message.userId).length),
  );
  const isSeen = ({ steps }: Outcome) => steps !== undefined && steps <= seen;
  const outcome = await sendOnce.do(errandOf(wish, inboxService)).catch((error: unknown) => {
    const earlier = error instanceof EarlierGotThrough && (error.result as Outcome);
    if (earlier && isSeen(earlier)) return earlier;
    throw error;
  });
  // The user has seen that step taken, and means the next one.
  return isSeen(outcome) ? decideOnce(wish, inboxService) : outcome.decided;
}

function errandOf(
  { message: { id, userId, data: shown }, decision, step, sender }: Wish,
  inboxService: Pick<InboxService, 'getById'>,
): Errand<Outcome, UserMessageData> {
  let latest: UserMessageData | undefined;
  const read = async () => (latest = (await inboxService.getById(id)).data);
  const timesIn = (steps: string[]) => steps.filter((it) => it === decision).length;
  return {
    subject: `decision ${id}`,
    content: decision,
    sender,
    isDecision: true,
    before: read,
    send: async (attempt) => {
      if (!isAsShown(shown, latest ?? (await read().catch(refuse)))) throw new RequestHasChanged();
      return { decided: await step(attempt) };
    },
    trace: async (before): Promise<Trace<Outcome>> => {
      const data = await read();
      const steps = ownSteps(data, userId);
      if (timesIn(steps) <= timesIn(ownSteps(before, userId))) return 'none';
      const decided = data.cardRequest ?? data.expenseRequest;
      const isUndone = decision === 'approve' && timesStopped(data) > timesStopped(before);
      return { result: { decided, steps: steps.length, isUndone } };
    },
    isUndone: ({ isUndone = false }) => isUndone,
  };
}

/** Nothing has been sent yet, so nothing is in doubt. */
function refuse(error: unknown): never {
  if (isCancel(error)) throw error;
  if (statusOf(error) === 404) throw new RequestHasChanged();
  reportError(error);
  throw new ServiceError(i18n.t('common:somethingWentWrongTryAgainLater'), { cause: error });
}

/** Each of these actions voids the approvals that the request had collected. */
const timesStopped = (data: UserMessageData) =>
  trailOf(data).filter(({ action }) => /\.(reject|return|cancel|recall)$/.test(action)).length;

/** How the user has decided on the request so far. */
const ownSteps = (data: UserMessageData, userId: string) =>
  trailOf(data)
    .filter(({ actor }) => actor.id === userId)
    .map(({ action }) => action.split('.').at(-1) ?? '');
