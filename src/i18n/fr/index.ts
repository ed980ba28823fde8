import 'dayjs/locale/fr';

import { auth } from '#/i18n/fr/auth';
import { capture } from '#/i18n/fr/capture';
import { cards } from '#/i18n/fr/cards';
import { common } from '#/i18n/fr/common';
import { controls } from '#/i18n/fr/controls';
import { countries } from '#/i18n/fr/countries';
import { expenses } from '#/i18n/fr/expenses';
import { general } from '#/i18n/fr/general';
import { home } from '#/i18n/fr/home';
import { payments } from '#/i18n/fr/payments';
import { requests } from '#/i18n/fr/requests';
import { settings } from '#/i18n/fr/settings';
import { subscriptions } from '#/i18n/fr/subscriptions';
import type { Translation } from '#/i18n/translation';

const fr: Translation<'fr'> = {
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

export default fr;
