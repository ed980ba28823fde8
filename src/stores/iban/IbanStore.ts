import type { AccountStore } from '#/access/AccountStore';

/** The bank behind an IBAN, which the platform is asked for once. */
export class IbanStore {
  /** By the IBAN as it was asked for. A bank that isn't known is remembered too. */
  readonly bicByIbanMap = new Map<string, string | undefined>();

  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'getAccountServices'>,
  ) {}

  async getBic(iban: string, accountId?: string): Promise<string | undefined> {
    const askerId = accountId || this.accountStore.account?.id;
    if (!askerId) return undefined;
    if (!this.bicByIbanMap.has(iban)) {
      const { ibanService } = this.accountStore.getAccountServices(askerId);
      const { ibanInfo } = await ibanService.getBicInfoByIban({ iban });
      this.bicByIbanMap.set(iban, ibanInfo.bic);
    }
    return this.bicByIbanMap.get(iban);
  }
}
