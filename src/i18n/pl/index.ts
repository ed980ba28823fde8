import 'dayjs/locale/pl';

import { auth } from '#/i18n/pl/auth';
import { capture } from '#/i18n/pl/capture';
import { cards } from '#/i18n/pl/cards';
import { common } from '#/i18n/pl/common';
import { controls } from '#/i18n/pl/controls';
import { countries } from '#/i18n/pl/countries';
import { expenses } from '#/i18n/pl/expenses';
import { general } from '#/i18n/pl/general';
import { home } from '#/i18n/pl/home';
import { payments } from '#/i18n/pl/payments';
import { requests } from '#/i18n/pl/requests';
import { settings } from '#/i18n/pl/settings';
import { subscriptions } from '#/i18n/pl/subscriptions';
import type { Translation } from '#/i18n/translation';

const pl: Translation<'pl'> = {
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

export default pl;
