import { auth } from '#/i18n/en/auth';
import { capture } from '#/i18n/en/capture';
import { cards } from '#/i18n/en/cards';
import { common } from '#/i18n/en/common';
import { controls } from '#/i18n/en/controls';
import { countries } from '#/i18n/en/countries';
import { expenses } from '#/i18n/en/expenses';
import { general } from '#/i18n/en/general';
import { home } from '#/i18n/en/home';
import { payments } from '#/i18n/en/payments';
import { purchaseOrders } from '#/i18n/en/purchaseOrders';
import { requests } from '#/i18n/en/requests';
import { settings } from '#/i18n/en/settings';
import { subscriptions } from '#/i18n/en/subscriptions';

const en = {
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
  purchaseOrders,
};

export default en;
