import { CardRequestType } from '#/contracts/cards/cardRequests';
import type { CardType } from '#/contracts/cards/cards';
import type { Approver, CardRequestRecord, NewCardRequest } from '#/contracts/records/requests';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { call, callOnce } from '#/services/call';
import { cancelRequest } from '#/services/cardRequests/cancelRequest';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound, emptyWhenFailed, withServiceErrors } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.cardRequests;

/** Handles users' requests for new cards. */
export class CardRequestsService {
  constructor(private readonly client: ApiClient) {}

  getCardRequest(requestId: string): Promise<CardRequestRecord | undefined> {
    return absentWhenNotFound(() => call(this.client, api.get, { params: { requestId } }));
  }

  /** Returns the user's own card requests in every status. */
  getCardRequests(): Promise<CardRequestRecord[]> {
    return call(this.client, api.list, { query: { type: CardRequestType.Card } });
  }

  async getActiveCardRequest(): Promise<CardRequestRecord | undefined> {
    const [request] = await call(this.client, api.list, {
      query: { status: RequestStatus.Pending, type: CardRequestType.Card },
    });
    return request;
  }

  getCardRequestApprovers(teamId?: string): Promise<Approver[]> {
    return emptyWhenFailed(() => call(this.client, api.approvers, { query: { teamId } }));
  }

  requestCard(attempt: Attempt, request: NewCardRequest): Promise<CardRequestRecord> {
    const body = { ...request, type: CardRequestType.Card };
    return withServiceErrors(() => callOnce(attempt, this.client, api.create, { body }));
  }

  cancelCardRequest(requestId: string): Promise<void> {
    return cancelRequest(this.client, requestId, {});
  }

  approveCardRequest(
    attempt: Attempt,
    requestId: string,
    cardType?: CardType,
  ): Promise<CardRequestRecord> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.approve, { params: { requestId }, body: { cardType } }),
    );
  }

  rejectCardRequest(attempt: Attempt, requestId: string, note: string): Promise<void> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.reject, { params: { requestId }, body: { note } }),
    );
  }
}
