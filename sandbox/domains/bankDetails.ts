import { Policy } from '#/access/Policy';
import type { UserBankDetails } from '#/contracts/records/bankDetails';
import { UserBankAccountCreateOrUpdateErrorCode as ErrorCode } from '#/contracts/transfers/userBankAccounts';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import type { Call } from '../http/Call';
import { isRecord } from '../http/check';
import { Refusal } from '../http/Reply';
import type { AccountBankDetails } from '../state/bankDetails';
import type { Apis } from './domains';

/** Where people get their money back, and how banks are found. */
export function bankDetails({ '/platform': platform }: Apis) {
  const { bankDetails: api } = mainApi;

  platform.on(api.get, (call) => {
    const details = accountDetails(call).byUser[ownUserId(call)];
    if (!details) throw new Refusal(404, 'There are no bank details yet');
    return details;
  });

  platform.on(api.save, (call) => {
    allow(call, Policy.ReimbursementsOwnBankDetailsManage);
    const userId = ownUserId(call);
    checkDetails(call.body);
    accountDetails(call).byUser[userId] = call.body;
  });

  platform.on(api.currencies, (call) => accountDetails(call).currencies);

  platform.on(api.bic, ({ query }) => {
    const iban = (query.get('iban') ?? '').replaceAll(/\s/g, '').toUpperCase();
    const bank = Object.keys(bicByBank).find((prefix) => iban.slice(4).startsWith(prefix));
    return { ibanInfo: { bic: bank && bicByBank[bank] } };
  });
}

/** By the bank's place in the IBAN, after the country and the check digits. */
const bicByBank: Record<string, string> = {
  '20040000': 'COBADEFFXXX',
  '37040044': 'COBADEFFXXX',
  BARC: 'BARCGB22XXX',
  NWBK: 'NWBKGB2LXXX',
  ABNA: 'ABNANL2AXXX',
  BNBG: 'BNBGBGSDXXX',
  '20041': 'PSSTFRPPPAR',
};

function accountDetails({ account, records }: Call<unknown>): AccountBankDetails {
  return (records.bankDetails[account.id] ??= { currencies: [], byUser: {} });
}

function ownUserId(call: Call<unknown>) {
  if (call.param('userId') !== call.person.id) throw new Refusal(403, 'Not your own bank details');
  return call.person.id;
}

/** The fields that each scheme needs, in the order in which a missing one is told. */
const requiredFields: Record<UserBankDetails['scheme'], Record<string, ErrorCode>> = {
  sepa: {
    accountHolder: ErrorCode.MissingAccountHolderForSepa,
    iban: ErrorCode.MissingIbanForSepa,
    swift: ErrorCode.MissingSwiftForSepa,
    country: ErrorCode.MissingCountryForSepa,
    city: ErrorCode.MissingCityForSepa,
    postalCode: ErrorCode.MissingPostalCodeForSepa,
    address: ErrorCode.MissingAddressForSepa,
  },
  bisera: {
    accountHolder: ErrorCode.MissingBankDetails,
    iban: ErrorCode.MissingBankDetails,
    swift: ErrorCode.MissingBankDetails,
  },
  faster_payments: {
    accountHolder: ErrorCode.MissingAccountHolderForFasterPayments,
    accountNumber: ErrorCode.MissingAccountNumberForFasterPayments,
    sortCode: ErrorCode.MissingSortCodeForFasterPayments,
  },
  ach: {
    accountHolder: ErrorCode.MissingAccountHolderForAch,
    accountNumber: ErrorCode.MissingAccountNumberForAch,
    routingNumber: ErrorCode.MissingRoutingNumberForAch,
    accountType: ErrorCode.MissingAccountTypeForAch,
  },
};

function checkDetails(body: unknown) {
  if (!isRecord(body) || !Object.hasOwn(requiredFields, String(body.scheme))) {
    throw new Refusal(400, ErrorCode.InvalidPaymentScheme);
  }
  const { scheme, details } = body as { scheme: UserBankDetails['scheme']; details: unknown };
  if (!isRecord(details)) throw new Refusal(400, ErrorCode.MissingBankDetails);
  for (const [field, code] of Object.entries(requiredFields[scheme])) {
    if (!details[field]) throw new Refusal(400, code);
  }
}
