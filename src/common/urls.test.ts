import { getOrderByFromRequest, OrderBy, OrderDirection } from '#/common/OrderBy';
import { buildUrl, getPath, getQueryFilter } from '#/common/urls';

describe('getPath', () => {
  it.each([
    ['/accounts/:accountId/cards', { accountId: 'a b' }, '/accounts/a%20b/cards'],
    ['/a//:id/', { id: 'x/y?ü' }, '/a//x%2Fy%3F%C3%BC/'],
    ['https://api.example:443/v1/:id?old=1#top', { id: 7 }, 'https://api.example/v1/7'],
    ['http://localhost:8080', undefined, 'http://localhost:8080/'],
  ])('fills %s', (template, params, path) => {
    expect(getPath(template, params)).toBe(path);
  });

  it.each([undefined, {}, { id: '' }, { id: 0 }, { id: false }])(
    'needs a value, not %j',
    (params) => {
      expect(() => getPath('/cards/:id', params)).toThrow('Route param is required: id');
    },
  );

  it('refuses other addresses', () => {
    expect(() => getPath('ftp://example.com')).toThrow('Unknown urlTemplate format');
    expect(() => getPath('http//example')).toThrow();
  });
});

describe('getQueryFilter', () => {
  const newestFirst = [new OrderBy('createdAt', OrderDirection.DESC), new OrderBy('name')];

  it.each([
    ['nothing', getQueryFilter({ name: undefined, id: null }, 0, 0, ''), ''],
    ['values', getQueryFilter({ q: 'a&b', n: 0, on: false }), '?q=a%26b&n=0&on=false'],
    ['paging', getQueryFilter({}, 20, 10, 'name'), '?skip=20&take=10&orderBy=name'],
    [
      'an order',
      getQueryFilter({}, 0, 0, newestFirst, 'array'),
      '?orderBy=createdAt%20desc%2Cname',
    ],
    ['an empty order', getQueryFilter({}, 0, 0, []), '?orderBy='],
    ['a list', getQueryFilter({ ids: ['a', 'b'] }), '?ids=a%2Cb'],
    [
      'a list in array form',
      getQueryFilter({ ids: ['a', 'b'], n: 1 }, 0, 0, '', 'array'),
      '?ids[]=a&ids[]=b&n=1',
    ],
    [
      'a date',
      getQueryFilter({ from: new Date('2024-02-29T12:00:00+02:00') }),
      '?from=2024-02-29T10%3A00%3A00.000Z',
    ],
  ])('writes %s', (_, query, expected) => {
    expect(query).toBe(expected);
  });

  it('adds no question mark to a path without filter', () => {
    expect(buildUrl('/cards')).toBe('/cards');
    expect(buildUrl('/cards/:id', { id: 1 }, { full: true })).toBe('/cards/1?full=true');
  });
});

describe('getOrderByFromRequest', () => {
  const read = (orderBy?: string) => getOrderByFromRequest({ query: { orderBy } });

  it('takes any second word for descending', () => {
    expect(read('name,date desc,id foo')).toEqual([
      { field: 'name', direction: 'ASC' },
      { field: 'date', direction: 'DESC' },
      { field: 'id', direction: 'DESC' },
    ]);
    expect(read()).toEqual([]);
  });

  it('refuses an explicit asc and a third word', () => {
    expect(() => read('name ASC')).toThrow('Error! Invalid direction for name - ASC');
    expect(() => read('name  desc')).toThrow('Error! Too many parameters to order by for name');
  });
});
