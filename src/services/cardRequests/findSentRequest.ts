import type { CardRequestRecord, NewCardRequestBody } from '#/contracts/records/requests';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { isMadeSince } from '#/services/http/OneTimeCalls';
import { mainApi } from '#/services/paths';

/** What the platform has made of a request whose answer got lost. */
export async function findSentRequest(
  client: ApiClient,
  { type, note, amount, cardType, cardId, linkedCardId }: NewCardRequestBody,
  sentAt: number,
): Promise<CardRequestRecord | undefined> {
  const requests = await call(client, mainApi.cardRequests.list, {
    query: { type, cardId, linkedCardId },
  });
  return requests.find(
    ({ metadata, ...request }) =>
      isOpen(request) &&
      request.note === note &&
      isMadeSince(sentAt, request) &&
      (amount === undefined || metadata.amount === Number(amount)) &&
      (cardType === undefined || metadata.cardType === cardType),
  );
}

/** Whoever asks again after a refusal means another request. */
const isOpen = ({ status }: Pick<CardRequestRecord, 'status'>) =>
  status === RequestStatus.Pending || status === RequestStatus.Approved;
