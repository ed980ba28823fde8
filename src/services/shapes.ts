/** Something answered, but not as the platform does: whether it has done anything isn't known. */
export class UnexpectedAnswer extends Error {
  override readonly name = 'UnexpectedAnswer';
}

/**
 * Gives what the app can use of a value, or fails; `report` hears of what was left out. Failures tell
 * only the `place` of what can't be used: the values may be anybody's money or name.
 */
export type Shape<T = unknown> = (value: unknown, place: string, report: Report) => T;

type Report = (failure: unknown) => void;

type Fields = Record<string, unknown>;

export const text: Shape<string> = (value, place) =>
  typeof value === 'string' ? value : refuse(place);

export const number: Shape<number> = (value, place) =>
  typeof value === 'number' ? value : refuse(place);

export const flag: Shape<boolean> = (value, place) =>
  typeof value === 'boolean' ? value : refuse(place);

export const optional =
  <T>(shape: Shape<T>): Shape<T | null | undefined> =>
  (value, place, report) =>
    value === null || value === undefined ? value : shape(value, place, report);

export const suchThat =
  <T>(shape: Shape<T>, isUsable: (value: T) => boolean): Shape<T> =>
  (value, place, report) => {
    const found = shape(value, place, report);
    return isUsable(found) ? found : refuse(place);
  };

/** Whatever else a record holds passes as it is. */
export const record =
  (shapes: Record<string, Shape> = {}): Shape<Fields> =>
  (value, place, report) => {
    const fields = fieldsOf(value, place);
    for (const [name, shape] of Object.entries(shapes)) {
      const usable = shape(fields[name], `${place}.${name}`, report);
      if (usable !== undefined) fields[name] = usable;
    }
    return fields;
  };

/** Records by their ids. */
export const dictionaryOf =
  (shape: Shape): Shape<Fields> =>
  (value, place, report) => {
    const fields = fieldsOf(value, place);
    for (const id of Object.keys(fields)) fields[id] = shape(fields[id], `${place}[]`, report);
    return fields;
  };

export const arrayOf =
  <T>(shape: Shape<T>): Shape<T[]> =>
  (value, place, report) =>
    itemsOf(value, place).map((item) => shape(item, `${place}[]`, report));

/** An item that the app can't use is left out. The others go on. */
export const usableOf =
  <T>(shape: Shape<T>): Shape<T[]> =>
  (value, place, report) =>
    itemsOf(value, place).flatMap((item) => {
      try {
        return [shape(item, `${place}[]`, report)];
      } catch (error) {
        report(error);
        return [];
      }
    });

/** A list of which nothing is usable is a failure: it doesn't say that there is nothing. */
export const listOf =
  <T>(shape: Shape<T>): Shape<T[]> =>
  (value, place, report) => {
    const usable = usableOf(shape)(value, place, report);
    return usable.length || !itemsOf(value, place).length ? usable : refuse(place);
  };

const fieldsOf = (value: unknown, place: string): Fields =>
  typeof value === 'object' && value && !Array.isArray(value) ? { ...value } : refuse(place);

const itemsOf = (value: unknown, place: string): unknown[] =>
  Array.isArray(value) ? value : refuse(place);

function refuse(place: string): never {
  throw new UnexpectedAnswer(`${place} is unusable`);
}
