import { isAxiosError } from 'axios';

import type { Currency } from '#/contracts/general/currencies';
import type { UserBankDetails } from '#/contracts/records/bankDetails';
import { UserBankAccountCreateOrUpdateErrorCode } from '#/contracts/transfers/userBankAccounts';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound, BalancePaymentCreateError } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

const errorCodes: readonly string[] = Object.values(UserBankAccountCreateOrUpdateErrorCode);

export class BankAccountsService {
  constructor(private readonly client: ApiClient) {}

  getByUserId(userId: string): Promise<UserBankDetails | undefined> {
    return absentWhenNotFound(() =>
      call(this.client, mainApi.bankDetails.get, { params: { userId } }),
    );
  }

  async createOrUpdate(userId: string, details: UserBankDetails): Promise<void> {
    try {
      await call(this.client, mainApi.bankDetails.save, { params: { userId }, body: details });
    } catch (error) {
      const code = isAxiosError<{ message?: string }>(error) && error.response?.data?.message;
      if (code && errorCodes.includes(code)) throw new BalancePaymentCreateError(code, error);
      throw error;
    }
  }

  getAvailableCurrencies(): Promise<Currency[]> {
    return call(this.client, mainApi.bankDetails.currencies);
  }
}
