import type { ValueOf } from '#/contracts/ValueOf';

export const OrderDirection = {
  DESC: 'DESC',
  ASC: 'ASC',
} as const;
export type OrderDirection = ValueOf<typeof OrderDirection>;

export class OrderBy {
  constructor(
    readonly field: string,
    readonly direction: OrderDirection = OrderDirection.ASC,
  ) {}
}

export function areOrderBys(value: unknown): value is OrderBy[] {
  return Array.isArray(value) && value[0] instanceof OrderBy;
}

/** Formats a sort order for a query string, such as "createdAt desc,name". */
export function toOrderByUrlQueryString(orderBys: readonly OrderBy[]): string {
  return orderBys
    .map(({ field, direction }) =>
      direction && direction !== OrderDirection.ASC ? `${field} desc` : field,
    )
    .join(',');
}

/**
 * Parses the format that `toOrderByUrlQueryString` writes. A bare field name means ascending order,
 * and an explicit "asc" throws.
 */
export function getOrderByFromRequest(request: { query?: { orderBy?: string } }): OrderBy[] {
  const text = request.query?.orderBy;
  if (!text) return [];

  const entries = text.split(',').map((entry) => entry.split(' '));
  for (const [field, direction, ...rest] of entries) {
    if (rest.length > 0) {
      throw new Error(`Error! Too many parameters to order by for ${field}`);
    }
    if (direction?.toLowerCase() === OrderDirection.ASC.toLowerCase()) {
      throw new Error(`Error! Invalid direction for ${field} - ${direction}`);
    }
  }
  return entries.map(
    ([field = '', direction]) =>
      new OrderBy(field, direction === undefined ? OrderDirection.ASC : OrderDirection.DESC),
  );
}
