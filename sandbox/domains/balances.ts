import { Policy } from '#/access/Policy';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import type { Apis } from './domains';

export function balances({ '/platform': platform }: Apis) {
  platform.on(mainApi.balances.list, (call) =>
    ofAccount(call.records.balances, allow(call, Policy.Balance_View).id),
  );
  platform.on(mainApi.balances.openBanking, (call) =>
    ofAccount(call.records.bankConnections, allow(call, Policy.OpenBanking_View).id),
  );
}

const ofAccount = <T extends { accountId: string }>(all: Record<string, T>, id: string) =>
  Object.values(all)
    .filter(({ accountId }) => accountId === id)
    .map(({ accountId: _, ...record }) => record);
