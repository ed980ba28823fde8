import 'dayjs/locale/bg';

import { auth } from '#/i18n/bg/auth';
import { capture } from '#/i18n/bg/capture';
import { cards } from '#/i18n/bg/cards';
import { common } from '#/i18n/bg/common';
import { controls } from '#/i18n/bg/controls';
import { expenses } from '#/i18n/bg/expenses';
import { general } from '#/i18n/bg/general';
import { home } from '#/i18n/bg/home';
import { payments } from '#/i18n/bg/payments';
import { requests } from '#/i18n/bg/requests';
import { settings } from '#/i18n/bg/settings';
import { subscriptions } from '#/i18n/bg/subscriptions';
import type { Translation } from '#/i18n/translation';

const bg: Translation<'bg'> = {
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

export default bg;
