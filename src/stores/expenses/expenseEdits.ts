import { comparer } from 'mobx';

import type { ExpenseChanges, ExpenseRecord } from '#/contracts/records/expenses';

/** One value of an expense that its user has changed, and the platform hasn't confirmed. */
export interface Edit {
  /** The names that lead to the value. */
  path: string[];
  value: unknown;
  /** What stood there when the user began. */
  seen: unknown;
  /** How far the expense had come through its approvals by then. */
  stage: string;
  /** Texts are typed, then sent, and stay when that has failed. A choice is sent at once, or taken back. */
  state: 'typed' | 'sent' | 'failed' | 'chosen';
}

interface Parts {
  [name: string]: Parts;
}

/** What is changed value by value. All else is replaced as a whole. */
const PARTS: Parts = { document: {}, reconciliation: { customFields2: {} } };

export function editsOf(
  changes: ExpenseChanges,
  seen: ExpenseRecord,
  state: 'typed' | 'chosen',
): Edit[] {
  const stage = stageOf(seen);
  return valuesIn(changes, PARTS).map(({ path, value }) => {
    return { path, value, seen: valueAt(seen, path), stage, state };
  });
}

export const isChange = ({ value, seen }: Edit) => !isSame(value, seen);

export const isOnItsWay = ({ state }: Edit) => state === 'sent' || state === 'chosen';

export const isCustomField = ({ path }: Edit) => path.includes('customFields2');

export const isAtPlaceOf = (edit: Edit) => (other: Edit) =>
  comparer.structural(edit.path, other.path);

export const isDoneIn =
  (expense: ExpenseRecord) =>
  ({ path, value }: Edit) =>
    isSame(valueAt(expense, path), value);

/** Whoever changes the same value after this wins. */
export const asFailed =
  (expense: ExpenseRecord) =>
  (edit: Edit): Edit => ({ ...edit, state: 'failed', seen: valueAt(expense, edit.path) });

/** What can't be saved any more, as the expense has moved on, isn't shown as if it could. */
export const isStillMeantFor = (expense: ExpenseRecord) => (edit: Edit) => {
  if (isOnItsWay(edit)) return true;
  const isOvertaken = edit.state === 'failed' && !isSame(valueAt(expense, edit.path), edit.seen);
  return edit.stage === stageOf(expense) && !isOvertaken;
};

export const withEdits = (expense: ExpenseRecord, edits: Edit[]): ExpenseRecord =>
  edits.reduce((below, { path, value }) => withValue(below, path, value), expense);

/** The platform replaces the custom fields all at once: the others go along as they are. */
export function toChanges(edits: Edit[], expense: ExpenseRecord): ExpenseChanges {
  const changes = edits.reduce<ExpenseChanges>(
    (others, { path, value }) => withValue(others, path, value),
    {},
  );
  const { reconciliation } = changes;
  if (!reconciliation?.customFields2) return changes;
  const { customFields2 } = withEdits(expense, edits).reconciliation;
  return { ...changes, reconciliation: { ...reconciliation, customFields2 } };
}

const stageOf = ({ status, approval }: ExpenseRecord) => `${status} ${approval.status}`;

function valuesIn(
  changes: object,
  parts: Parts,
  path: string[] = [],
): Pick<Edit, 'path' | 'value'>[] {
  return Object.entries(changes).flatMap(([name, value]) => {
    const part = parts[name];
    const place = [...path, name];
    return part ? valuesIn(value ?? {}, part, place) : { path: place, value: toWire(value) };
  });
}

const valueAt = (expense: ExpenseRecord, path: string[]) =>
  path.reduce<unknown>((part, name) => Object(part)[name], expense);

function withValue<Whole extends object>(
  whole: Whole,
  [name = '', ...rest]: string[],
  value: unknown,
): Whole {
  const copy = { ...whole } as Record<string, unknown>;
  if (rest.length) copy[name] = withValue(Object(copy[name]), rest, value);
  else if (value === undefined) delete copy[name];
  else copy[name] = value;
  return copy as Whole;
}

/** As the platform gets to see it: dates are texts. */
const toWire = (value: unknown): unknown =>
  value === undefined ? undefined : JSON.parse(JSON.stringify(value));

/** An empty text says no more than a missing one. */
const isSame = (one: unknown, other: unknown) =>
  comparer.structural(essenceOf(one), essenceOf(other));

const essenceOf = (value: unknown): unknown =>
  JSON.parse(
    JSON.stringify(value, (_, it: unknown) => (it === '' || it === null ? undefined : it)) ??
      'null',
  );
