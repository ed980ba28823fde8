import type { AxiosRequestConfig } from 'axios';

import { pathOf, type Endpoint } from '#/services/endpoint';
import type { ApiClient } from '#/services/http/clients';

interface RequestOptions extends Pick<AxiosRequestConfig, 'headers' | 'keepsSession' | 'timeout'> {
  /** Fills the ":names" of the path. */
  params?: Record<string, string | number>;
  /** Named values, of which absent ones are left out, or a query written as it's to be sent. */
  query?: object | string;
}

type CallOptions<Body> = undefined extends Body
  ? [options?: RequestOptions & { body?: Body }]
  : [options: RequestOptions & { body: Body }];

/** Sends one call of the platform and gives the data of its answer. */
export async function call<Answer, Body = undefined>(
  client: ApiClient,
  endpoint: Endpoint<Answer, Body>,
  ...[options = {}]: CallOptions<NoInfer<Body>>
): Promise<Answer> {
  const { params, query, body, ...config } = options as RequestOptions & { body?: Body };
  const path = pathOf(endpoint, params);
  const { data } = await client.request<Answer>({
    ...config,
    method: endpoint.method,
    url: typeof query === 'string' ? `${path}?${query}` : path,
    params: typeof query === 'string' ? undefined : query,
    data: body,
  });
  return data;
}
