import { OneTimeCalls } from '#/services/http/OneTimeCalls';

export type Choice = 'approve' | 'reject';

interface Attempt {
  id: string;
  choice: Choice;
  send: () => Promise<unknown>;
  /** The platform doesn't always tell. */
  isPending?: () => Promise<boolean>;
}

/** Decides each thing once: what no longer waits after a lost answer has been decided by it. */
export class OneTimeDecisions {
  private readonly sending = new OneTimeCalls<Choice>();

  async make({ id, choice, send, isPending }: Attempt): Promise<void> {
    const made = await this.sending.send(
      id,
      async () => {
        await send();
        return choice;
      },
      async () => (isPending && !(await isPending()) ? choice : undefined),
    );
    // The user has changed their mind after an attempt that had got through.
    if (made !== choice) throw new Error(`The decision to ${made} has already been made`);
  }

  forget() {
    this.sending.forget();
  }
}
