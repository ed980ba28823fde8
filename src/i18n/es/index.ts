import 'dayjs/locale/es';

import { auth } from '#/i18n/es/auth';
import { capture } from '#/i18n/es/capture';
import { cards } from '#/i18n/es/cards';
import { common } from '#/i18n/es/common';
import { controls } from '#/i18n/es/controls';
import { countries } from '#/i18n/es/countries';
import { expenses } from '#/i18n/es/expenses';
import { general } from '#/i18n/es/general';
import { home } from '#/i18n/es/home';
import { payments } from '#/i18n/es/payments';
import { requests } from '#/i18n/es/requests';
import { settings } from '#/i18n/es/settings';
import { subscriptions } from '#/i18n/es/subscriptions';
import type { Translation } from '#/i18n/translation';

const es: Translation<'es'> = {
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

export default es;
