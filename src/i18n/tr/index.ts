import 'dayjs/locale/tr';

import { auth } from '#/i18n/tr/auth';
import { capture } from '#/i18n/tr/capture';
import { cards } from '#/i18n/tr/cards';
import { common } from '#/i18n/tr/common';
import { controls } from '#/i18n/tr/controls';
import { countries } from '#/i18n/tr/countries';
import { expenses } from '#/i18n/tr/expenses';
import { general } from '#/i18n/tr/general';
import { home } from '#/i18n/tr/home';
import { payments } from '#/i18n/tr/payments';
import { requests } from '#/i18n/tr/requests';
import { settings } from '#/i18n/tr/settings';
import { subscriptions } from '#/i18n/tr/subscriptions';
import type { Translation } from '#/i18n/translation';

const tr: Translation<'tr'> = {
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

export default tr;
