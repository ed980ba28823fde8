import type { AccountStore } from '#/access/AccountStore';

/** Looks up and caches the BIC for an IBAN. */
export class IbanStore {
  /** Keyed by the IBAN exactly as it was passed. Unknown banks are cached too, as undefined. */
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
