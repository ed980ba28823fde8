type Revived<T, Field extends keyof T> = {
  [Key in keyof T]: Key extends Field ? Exclude<T[Key], string> | Date : T[Key];
};

/** Converts the named string fields to dates. Missing or empty fields are left as they are. */
export function withDates<T extends object, Field extends keyof T>(
  record: T,
  ...fields: Field[]
): Revived<T, Field> {
  const dates = fields.flatMap((field) => {
    const text = record[field];
    return typeof text === 'string' && text ? [[field, new Date(text)]] : [];
  });
  return { ...record, ...Object.fromEntries(dates) } as Revived<T, Field>;
}
