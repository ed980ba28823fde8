import type { CardRequestRecord } from '#/contracts/records/requests';
import { EarlierGotThrough } from '#/services/http/sendOnce';

/** Shows the request that this form created, even if it was an earlier attempt that created it. */
export async function showOutcome(
  sent: Promise<CardRequestRecord>,
  show: (request: CardRequestRecord) => void,
): Promise<void> {
  try {
    show(await sent);
  } catch (error) {
    if (error instanceof EarlierGotThrough && error.isFromSameForm) {
      show(error.result as CardRequestRecord);
    }
    throw error;
  }
}
