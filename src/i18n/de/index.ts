import 'dayjs/locale/de';

import { auth } from '#/i18n/de/auth';
import { capture } from '#/i18n/de/capture';
import { cards } from '#/i18n/de/cards';
import { common } from '#/i18n/de/common';
import { controls } from '#/i18n/de/controls';
import { countries } from '#/i18n/de/countries';
import { expenses } from '#/i18n/de/expenses';
import { general } from '#/i18n/de/general';
import { home } from '#/i18n/de/home';
import { payments } from '#/i18n/de/payments';
import { requests } from '#/i18n/de/requests';
import { settings } from '#/i18n/de/settings';
import { subscriptions } from '#/i18n/de/subscriptions';
import type { Translation } from '#/i18n/translation';

const de: Translation<'de'> = {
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

export default de;
