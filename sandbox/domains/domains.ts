import { Router } from '../http/Router';
import { accounts } from './accounts';
import { appConfig } from './appConfig';
import { auditLogs } from './auditLogs';
import { balances } from './balances';
import { bankDetails } from './bankDetails';
import { cardRequests } from './cardRequests';
import { cards } from './cards';
import { cloudDocuments } from './cloudDocuments';
import { customFields } from './customFields';
import { devices } from './devices';
import { expenseRequests } from './expenseRequests';
import { expenses } from './expenses';
import { files } from './files';
import { google } from './google';
import { identityProviders } from './identityProviders';
import { inbox } from './inbox';
import { liveFeed } from './liveFeed';
import { mfa } from './mfa';
import { mileage } from './mileage';
import { payments } from './payments';
import { perDiem } from './perDiem';
import { purchaseOrders } from './purchaseOrders';
import { securePages } from './securePages';
import { securityCode } from './securityCode';
import { subscriptions } from './subscriptions';
import { suppliers } from './suppliers';
import { triageEmails } from './triageEmails';
import { usAddress } from './usAddress';
import { users } from './users';
import { vacations } from './vacations';
import { website } from './website';

/** The platform's APIs, by where the sandbox serves them. */
export const createApis = () => {
  const apis = {
    '/platform': new Router(),
    '/api': new Router(),
    '/v1': new Router(),
    '/maps/api': new Router(),
    '/us-address': new Router(),
    '/website': new Router(),
  };
  domains.forEach((register) => register(apis));
  return apis;
};

export type Apis = ReturnType<typeof createApis>;

/** Each domain adds its endpoints to the APIs; one line for each. */
const domains: ((apis: Apis) => void)[] = [
  accounts,
  appConfig,
  auditLogs,
  balances,
  bankDetails,
  cardRequests,
  cards,
  cloudDocuments,
  customFields,
  devices,
  expenseRequests,
  expenses,
  files,
  google,
  identityProviders,
  inbox,
  liveFeed,
  mfa,
  mileage,
  payments,
  perDiem,
  purchaseOrders,
  securePages,
  securityCode,
  subscriptions,
  suppliers,
  triageEmails,
  usAddress,
  users,
  vacations,
  website,
];
