/*
 * Supplies the request paths for cards, some fixed and some filled in from an account id and a
 * card id.
 */
import { routePath, type RouteParams as Params } from '#/contracts/routePath';
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The values must match the `:accountId` and `:cardId` placeholders in the paths below, because
 * they become the keys of `RouteParams`.
 */
export const RouteParamNames = { AccountId: 'accountId', CardId: 'cardId' } as const;
export type RouteParamNames = ValueOf<typeof RouteParamNames>;

type RouteParams = Params<RouteParamNames>;

/** Builds the paths of the cards API. A missing parameter stays as its ":name" placeholder. */
export class RequestPathsFactory {
  /**
   * With account `a1` and card `c7` the path is `/accounts/a1/cards/c7/activate`.
   */
  static cardActivate(params?: RouteParams) {
    return routePath('/accounts/:accountId/cards/:cardId/activate', params);
  }

  static digitalWalletProvision(params?: RouteParams) {
    return routePath('/accounts/:accountId/cards/:cardId/digital-wallet-provision', params);
  }

  static currenciesGet() {
    return '/currencies';
  }

  static supportedBalances() {
    return '/supported-balances';
  }

  /**
   * A different path from `supportedBalances`, so the two can't be swapped.
   */
  static supportedBalancesGet() {
    return '/supported-balances-get';
  }

  static cardDetailsSearch() {
    return '/card-details-search';
  }

  static supportedCardStyles() {
    return '/supported-card-styles';
  }
}
