import type { UserMessageData } from '#/contracts/records/inbox';
import type { RequestStatus } from '#/contracts/requests/requestStatus';
import type { InboxService } from '#/services/inbox/InboxService';
import { OneTimeCalls } from '#/services/http/OneTimeCalls';
import type { UserMessage } from '#/stores/inbox/UserMessage';

export type Decision = 'approve' | 'reject' | 'return' | 'cancel';

/** What the platform says of a request once it has been decided on. */
export type Decided = { status: RequestStatus } | void;

/**
 * Brings the user's decisions to the platform, each of them once: a second approval would be that of
 * the next step, where the same person has to take several.
 */
export class RequestDecisions {
  private readonly sending = new OneTimeCalls<{ decided: Decided }>();

  constructor(private readonly inboxService: Pick<InboxService, 'getById'>) {}

  /** Needs the message with its trail. */
  async send(
    { id, userId, data }: UserMessage,
    decision: Decision,
    step: () => Promise<Decided>,
  ): Promise<Decided> {
    // The platform hasn't listed it yet.
    if (!id) return step();
    const earlier = stepsOf(data, decision, userId);
    const { decided } = await this.sending.send(
      `${decision} ${id}`,
      async () => ({ decided: await step() }),
      async () => {
        const latest = await this.inboxService.getById(id);
        const isDone = stepsOf(latest.data, decision, userId) > earlier;
        return isDone ? { decided: requestIn(latest.data) } : undefined;
      },
    );
    return decided;
  }

  forget() {
    this.sending.forget();
  }
}

const requestIn = ({ cardRequest, expenseRequest }: UserMessageData) =>
  cardRequest ?? expenseRequest;

/** How often the user has decided like this. */
function stepsOf(data: UserMessageData, decision: Decision, userId: string): number {
  const { auditLogs = [] } = requestIn(data) ?? data.purchaseOrderRequest ?? {};
  return auditLogs.filter(({ action, actor }) => {
    return actor.id === userId && action.split('.').at(-1) === decision;
  }).length;
}
