import { Refusal } from './Reply';

interface Page {
  skip: number;
  take: number;
}

/** The part of a list that `skip` and `take` of the query ask for; all of it without them. */
export function pageOf<T>(query: URLSearchParams, items: T[]): T[] {
  return cut(items, {
    skip: Number(query.get('skip') ?? 0),
    take: Number(query.get('take') ?? items.length),
  });
}

export function cut<T>(items: T[], { skip, take }: Page): T[] {
  if (![skip, take].every((value) => Number.isInteger(value) && value >= 0)) {
    throw new Refusal(400, 'A page is asked for by whole numbers');
  }
  return items.slice(skip, skip + take);
}
