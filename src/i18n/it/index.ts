import 'dayjs/locale/it';

import { auth } from '#/i18n/it/auth';
import { capture } from '#/i18n/it/capture';
import { cards } from '#/i18n/it/cards';
import { common } from '#/i18n/it/common';
import { controls } from '#/i18n/it/controls';
import { countries } from '#/i18n/it/countries';
import { expenses } from '#/i18n/it/expenses';
import { general } from '#/i18n/it/general';
import { home } from '#/i18n/it/home';
import { payments } from '#/i18n/it/payments';
import { requests } from '#/i18n/it/requests';
import { settings } from '#/i18n/it/settings';
import { subscriptions } from '#/i18n/it/subscriptions';
import type { Translation } from '#/i18n/translation';

const it: Translation<'it'> = {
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

export default it;
