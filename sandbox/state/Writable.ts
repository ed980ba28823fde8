/** A record as the platform holds it, which may change it. Its lists are replaced. */
export type Writable<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { -readonly [Key in keyof T]: Writable<T[Key]> }
    : T;
