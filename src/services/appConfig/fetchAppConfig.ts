import axios from '#/services/http/axios';
import { CONFIG } from '#/config';
import type { AppConfigRecord } from '#/contracts/records/appConfig';
import { call } from '#/services/call';
import { mainApi } from '#/services/paths';

/** The config is fetched before sign-in, so the request has no token. */
export function fetchAppConfig(): Promise<AppConfigRecord> {
  return call(axios.create({ baseURL: CONFIG.API_URL }), mainApi.appConfig);
}
