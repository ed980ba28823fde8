import 'dayjs/locale/fi';

import { auth } from '#/i18n/fi/auth';
import { capture } from '#/i18n/fi/capture';
import { cards } from '#/i18n/fi/cards';
import { common } from '#/i18n/fi/common';
import { controls } from '#/i18n/fi/controls';
import { expenses } from '#/i18n/fi/expenses';
import { general } from '#/i18n/fi/general';
import { home } from '#/i18n/fi/home';
import { payments } from '#/i18n/fi/payments';
import { requests } from '#/i18n/fi/requests';
import { settings } from '#/i18n/fi/settings';
import { subscriptions } from '#/i18n/fi/subscriptions';
import type { Translation } from '#/i18n/translation';

const fi: Translation<'fi'> = {
  auth,
  capture,
  cards,
  common,
  controls,
  expenses,
  general,
  home,
  payments,
  requests,
  settings,
  subscriptions,
};

export default fi;
