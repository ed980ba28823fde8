import { Policy } from '#/access/Policy';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import { Refusal } from '../http/Reply';
import type { Apis } from './domains';
import { expenseRequestLogs } from './expenseRequests';

export function auditLogs({ '/platform': platform }: Apis) {
  platform.on(mainApi.auditLogs.list, (call) => {
    const account = allow(call, Policy.AuditLogs_View);
    const expenseRequestId = call.query.get('expenseRequestId');
    if (expenseRequestId) {
      const isOfAccount = Object.values(call.records.expenses).some(
        ({ accountId, approval }) => accountId === account.id && approval.id === expenseRequestId,
      );
      if (!isOfAccount) throw new Refusal(404, 'There is no such request');
      return { items: expenseRequestLogs(call.records, expenseRequestId) };
    }
    const request = call.records.cardRequests[call.query.get('cardRequestId') ?? ''];
    if (request?.accountId !== account.id) throw new Refusal(404, 'There is no such request');
    return { items: request.auditLogs };
  });
}
