import { CardRequestType } from '#/contracts/cards/cardRequests';
import type {
  Approver,
  CardIdPayload,
  CardRequestRecord,
  NewCardRequestBody,
  NewFundRequest,
} from '#/contracts/records/requests';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { call, callOnce } from '#/services/call';
import { cancelRequest } from '#/services/cardRequests/cancelRequest';
import { resolveCardIdPayload, type CardIds } from '#/services/cardRequests/cardIds';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound, withServiceErrors } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.cardRequests;

type RequestReference = CardIds & { requestId: string };

/** Handles users' requests for funds on a card and for cash at an ATM. */
export class FundRequestsService {
  constructor(private readonly client: ApiClient) {}

  getCardRequest(requestId: string): Promise<CardRequestRecord | undefined> {
    return absentWhenNotFound(() => call(this.client, api.get, { params: { requestId } }));
  }

  async getPendingCardRequest(
    cardId: string,
    type: CardRequestType,
  ): Promise<CardRequestRecord | undefined> {
    const [request] = await call(this.client, api.list, {
      query: { cardId, status: RequestStatus.Pending, type },
    });
    return request;
  }

  /** Returns undefined instead of an empty list. */
  async getCardRequests(
    query: { status?: RequestStatus } & Partial<CardIdPayload>,
  ): Promise<CardRequestRecord[] | undefined> {
    const requests = await call(this.client, api.list, { query });
    return requests.length > 0 ? requests : undefined;
  }

  /** This rejects on failure, because an empty list would undo the user's choice of approver. */
  async getCardRequestApprovers({
    cardId,
    linkedCardId,
    teamId,
    amount,
  }: CardIds & { teamId?: string; amount: number }): Promise<Approver[]> {
    return call(this.client, api.approvers, {
      query: { amount, teamId, ...resolveCardIdPayload(cardId, linkedCardId) },
    });
  }

  async requestFunds(attempt: Attempt, request: NewFundRequest): Promise<CardRequestRecord> {
    const body = bodyOf(request);
    return withServiceErrors(() => callOnce(attempt, this.client, api.create, { body }));
  }

  async cancelCardRequest({ requestId, cardId, linkedCardId }: RequestReference): Promise<void> {
    await cancelRequest(this.client, requestId, resolveCardIdPayload(cardId, linkedCardId));
  }

  async approveCardRequest(
    attempt: Attempt,
    { requestId, cardId, linkedCardId }: RequestReference,
  ): Promise<CardRequestRecord> {
    const body = resolveCardIdPayload(cardId, linkedCardId);
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.approve, { params: { requestId }, body }),
    );
  }

  async rejectCardRequest(
    attempt: Attempt,
    { requestId, cardId, linkedCardId, note }: RequestReference & { note: string },
  ): Promise<void> {
    const body = { note, ...resolveCardIdPayload(cardId, linkedCardId) };
    await withServiceErrors(() =>
      callOnce(attempt, this.client, api.reject, { params: { requestId }, body }),
    );
  }
}

/** Passes on every field of the request. The card ids depend on the kind of card and request. */
function bodyOf({
  cardId,
  linkedCardId,
  type,
  amount,
  ...fields
}: NewFundRequest): NewCardRequestBody {
  const request = { ...fields, amount: String(amount) };
  // ATM requests are only possible for Corvane cards, not for linked ones.
  return type === CardRequestType.Atm
    ? { ...request, cardId, type }
    : { ...request, ...resolveCardIdPayload(cardId, linkedCardId), type: CardRequestType.Funds };
}
