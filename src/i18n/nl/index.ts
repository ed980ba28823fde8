import 'dayjs/locale/nl';

import { auth } from '#/i18n/nl/auth';
import { capture } from '#/i18n/nl/capture';
import { cards } from '#/i18n/nl/cards';
import { common } from '#/i18n/nl/common';
import { controls } from '#/i18n/nl/controls';
import { countries } from '#/i18n/nl/countries';
import { expenses } from '#/i18n/nl/expenses';
import { general } from '#/i18n/nl/general';
import { home } from '#/i18n/nl/home';
import { payments } from '#/i18n/nl/payments';
import { requests } from '#/i18n/nl/requests';
import { settings } from '#/i18n/nl/settings';
import { subscriptions } from '#/i18n/nl/subscriptions';
import type { Translation } from '#/i18n/translation';

const nl: Translation<'nl'> = {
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

export default nl;
