import type { AxiosRequestConfig } from 'axios';

import { noteChange } from '#/common/LatestRun';
import { pathOf, type Endpoint, type OneTimeEndpoint } from '#/services/endpoint';
import { readJson, usableAnswer } from '#/services/http/answers';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';
import { noteServerTime } from '#/services/http/serverTime';

interface RequestOptions extends Pick<AxiosRequestConfig, 'headers' | 'keepsSession' | 'timeout'> {
  /** Values for the ":name" placeholders in the path. */
  params?: Record<string, string | number>;
  /** An object of query parameters (undefined ones are omitted), or an encoded query string. */
  query?: object | string;
}

type CallOptions<Body> = undefined extends Body
  ? [options?: RequestOptions & { body?: Body }]
  : [options: RequestOptions & { body: Body }];

type RepeatableEndpoint<Answer, Body> = Endpoint<Answer, Body> & { readonly isOneTime?: never };

/** Sends a request to the endpoint and returns the validated response body. */
export function call<Answer, Body = undefined>(
  client: ApiClient,
  endpoint: RepeatableEndpoint<Answer, Body>,
  ...[options]: CallOptions<NoInfer<Body>>
): Promise<Answer> {
  return request(client, endpoint, options);
}

/** Like `call`, for one-time endpoints. It needs an `Attempt`, which only `sendOnce` provides. */
export function callOnce<Answer, Body = undefined>(
  _attempt: Attempt,
  client: ApiClient,
  endpoint: OneTimeEndpoint<Answer, Body>,
  ...[options]: CallOptions<NoInfer<Body>>
): Promise<Answer> {
  return request(client, endpoint, options);
}

async function request<Answer, Body>(
  client: ApiClient,
  endpoint: Endpoint<Answer, Body>,
  { params, query, body, ...config }: RequestOptions & { body?: Body } = {},
): Promise<Answer> {
  const path = pathOf(endpoint, params);
  try {
    const { data, headers } = await client.request<Answer>({
      ...config,
      method: endpoint.method,
      url: typeof query === 'string' ? `${path}?${query}` : path,
      params: typeof query === 'string' ? undefined : query,
      data: body,
      transformResponse: readJson,
    });
    const answer = usableAnswer(endpoint, data);
    noteServerTime(headers.date);
    return answer;
  } finally {
    // A failed request may have got through as well.
    if (endpoint.method !== 'GET' && !endpoint.changesNothing) noteChange();
  }
}
