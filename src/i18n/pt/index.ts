import 'dayjs/locale/pt';

import { auth } from '#/i18n/pt/auth';
import { capture } from '#/i18n/pt/capture';
import { cards } from '#/i18n/pt/cards';
import { common } from '#/i18n/pt/common';
import { controls } from '#/i18n/pt/controls';
import { countries } from '#/i18n/pt/countries';
import { expenses } from '#/i18n/pt/expenses';
import { general } from '#/i18n/pt/general';
import { home } from '#/i18n/pt/home';
import { payments } from '#/i18n/pt/payments';
import { requests } from '#/i18n/pt/requests';
import { settings } from '#/i18n/pt/settings';
import { subscriptions } from '#/i18n/pt/subscriptions';
import type { Translation } from '#/i18n/translation';

const pt: Translation<'pt'> = {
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

export default pt;
