import { uuid, uuidExpand, uuidTrim, uuidTrimmedValidate, uuidValidate } from '#/common/uuid';

it('makes version 4 identifiers', () => {
  const ids = Array.from({ length: 200 }, uuid);
  for (const id of ids) {
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  }
  expect(new Set(ids).size).toBe(ids.length);
});

it('trims and expands without loss', () => {
  const id = 'F81d4fae-7dec-11d0-A765-00a0c91e6bf6';
  const trimmed = 'F81d4fae7dec11d0A76500a0c91e6bf6';
  expect(uuidTrim(id)).toBe(trimmed);
  expect(uuidExpand(trimmed)).toBe(id);
  expect(() => uuidTrim(trimmed)).toThrow(`Invalid uuid string: ${trimmed}`);
  expect(() => uuidExpand(id)).toThrow(`Invalid trimmed uuid string: ${id}`);
  expect(uuidValidate(`${id}\n`)).toBe(false);
  expect(uuidTrimmedValidate(`${trimmed}0`)).toBe(false);
});
