import { areOrderBys, toOrderByUrlQueryString, type OrderBy } from '#/common/OrderBy';

type Scalar = string | number | boolean | Date;
export type QueryValue = Scalar | readonly Scalar[] | readonly OrderBy[];
export type QueryFilter = Readonly<Record<string, QueryValue | null | undefined>>;
export type QueryPair = readonly [key: string, value: QueryValue];

/** How a list is written: "ids=a,b" or "ids[]=a&ids[]=b". */
export type ListFormat = 'csv' | 'array';

export type PathParams = Readonly<Record<string, string | number | boolean | null | undefined>>;

export function buildUrl(urlTemplate: string, params?: PathParams, filter?: QueryFilter): string {
  return getPath(urlTemplate, params) + getQueryFilter(filter);
}

/** Fills in the ":name" segments of a path or an absolute URL. An absolute URL loses its query. */
export function getPath(urlTemplate: string, params?: PathParams): string {
  const { origin, path } = splitTemplate(urlTemplate);
  const segments = path.split('/').map((segment) => {
    if (!segment.startsWith(':')) return segment;
    const name = segment.slice(1);
    const value = params?.[name];
    if (!value) throw new Error(`Route param is required: ${name}`);
    return encodeURIComponent(value);
  });
  return origin + segments.join('/');
}

function splitTemplate(urlTemplate: string) {
  if (urlTemplate.startsWith('/')) return { origin: '', path: urlTemplate };
  if (!urlTemplate.startsWith('http')) throw new Error('Unknown urlTemplate format');
  const { origin, pathname } = new URL(urlTemplate);
  return { origin, path: pathname };
}

export function getQueryFilter(
  filter: QueryFilter = {},
  skip?: number,
  take?: number,
  orderBy?: readonly OrderBy[] | string,
  format: ListFormat = 'csv',
): string {
  const pairs = getKeyValuePairs(filter);
  if (skip) pairs.push(['skip', skip]);
  if (take) pairs.push(['take', take]);
  if (orderBy) pairs.push(['orderBy', orderBy]);
  return getQueryFromKeyValuePairs(pairs, format);
}

export function getKeyValuePairs(filter: QueryFilter): QueryPair[] {
  return Object.entries(filter).flatMap(([key, value]) => (value == null ? [] : [[key, value]]));
}

export function getQueryFromKeyValuePairs(
  pairs: readonly QueryPair[],
  format: ListFormat = 'csv',
): string {
  if (pairs.length === 0) return '';
  const items = pairs.map((pair) =>
    format === 'array' && !areOrderBys(pair[1]) ? toQueryParamWithArray(pair) : toQueryParam(pair),
  );
  return `?${items.join('&')}`;
}

export function toQueryParam([key, value]: QueryPair): string {
  return `${key}=${encodeURIComponent(toText(value))}`;
}

export function toQueryParamWithArray([key, value]: QueryPair): string {
  if (!Array.isArray(value)) return toQueryParam([key, value]);
  return value.map((element) => `${key}[]=${encodeURIComponent(toText(element))}`).join('&');
}

function toText(value: QueryValue): string {
  if (value instanceof Date) return value.toISOString();
  if (areOrderBys(value)) return toOrderByUrlQueryString(value);
  if (Array.isArray(value)) return value.map(toText).join(',');
  return String(value);
}
