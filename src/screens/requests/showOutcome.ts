import type { CardRequestRecord } from '#/contracts/records/requests';
import { EarlierGotThrough } from '#/services/http/sendOnce';

/** Shows the request as the platform has it: also that of an earlier attempt, of which the error tells. */
export async function showOutcome(
  sent: Promise<CardRequestRecord>,
  show: (request: CardRequestRecord) => void,
): Promise<void> {
  try {
    show(await sent);
  } catch (error) {
    if (error instanceof EarlierGotThrough) show(error.result as CardRequestRecord);
    throw error;
  }
}
