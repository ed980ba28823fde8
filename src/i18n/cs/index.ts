import 'dayjs/locale/cs';

import { auth } from '#/i18n/cs/auth';
import { capture } from '#/i18n/cs/capture';
import { cards } from '#/i18n/cs/cards';
import { common } from '#/i18n/cs/common';
import { controls } from '#/i18n/cs/controls';
import { countries } from '#/i18n/cs/countries';
import { expenses } from '#/i18n/cs/expenses';
import { general } from '#/i18n/cs/general';
import { home } from '#/i18n/cs/home';
import { payments } from '#/i18n/cs/payments';
import { requests } from '#/i18n/cs/requests';
import { settings } from '#/i18n/cs/settings';
import { subscriptions } from '#/i18n/cs/subscriptions';
import type { Translation } from '#/i18n/translation';

const cs: Translation<'cs'> = {
  auth,
  capture,
  cards,
  common,
  controls,
  countries,
  expenses,
  general,
  home,
  payments,
  requests,
  settings,
  subscriptions,
};

export default cs;
