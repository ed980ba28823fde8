import { Policy } from '#/access/Policy';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import { cut } from '../http/paging';
import type { Apis } from './domains';

export function suppliers({ '/platform': platform }: Apis) {
  platform.on(mainApi.suppliers.search, (call) => {
    const account = allow(call, Policy.Suppliers_View);
    const text = (call.query.get('query') ?? '').trim().toLowerCase();
    const status = call.query.get('status');
    const found = Object.values(call.records.suppliers)
      .filter((supplier) => supplier.accountId === account.id)
      .filter((supplier) => !status || supplier.status === status)
      .filter(({ name }) => name.toLowerCase().includes(text))
      .sort((a, b) => a.name.localeCompare(b.name));
    const take = Number(call.query.get('pageSize') ?? 25);
    const skip = (Number(call.query.get('page') ?? 1) - 1) * take;
    const items = cut(found, { skip, take }).map(({ id, name, country, taxId }) => ({
      id,
      name,
      country,
      taxId,
    }));
    return { items, total: found.length };
  });
}
