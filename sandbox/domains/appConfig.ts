import { mainApi } from '#/services/paths';
import type { Apis } from './domains';

export function appConfig({ '/platform': platform }: Apis) {
  platform.on(mainApi.appConfig, ({ records }) => records.appConfig, 'anyone');
}
