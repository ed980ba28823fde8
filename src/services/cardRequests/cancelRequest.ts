import type { CardIdPayload } from '#/contracts/records/requests';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { withServiceErrors } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

const api = mainApi.cardRequests;

/**
 * Cancels a card request. The server refuses a repeat after a lost response, so on failure we
 * refetch the request and succeed if it is already cancelled.
 */
export async function cancelRequest(
  client: ApiClient,
  requestId: string,
  body: CardIdPayload | Record<string, never>,
): Promise<void> {
  const params = { requestId };
  try {
    await withServiceErrors(() => call(client, api.cancel, { params, body }));
  } catch (error) {
    const request = await call(client, api.get, { params }).catch(() => undefined);
    if (request?.status !== RequestStatus.Cancelled) throw error;
  }
}
