/*
 * Checks the onboarding conversions: business types to activities, JSON to applicants with dates,
 * bank account dates and role lists. The cases centre on the edges, such as empty strings, missing
 * fields, unknown names and names that every object inherits. Strict equality is used for
 * applicants because an absent key and a key set to undefined must be told apart.
 */
import { parentIndustryMap } from '#/contracts/CommonEnumerations';
import {
  applicantFromJson,
  applicantPatchFromJson,
  IndustryToPayneticsBusinessActivity,
  toPayneticsBusinessActivity,
  toRoles,
} from '#/contracts/OnboardingContracts';
import { bankAccountFromJson } from '#/contracts/plaid/bankAccounts';

const day = '2024-01-05T00:00:00.000Z';

// The first letter may be in either case, as the two spellings of 'motionAndFilms' show.
// 'constructor' has to give undefined: a plain object lookup would find the inherited function
// instead.
test.each([
  ['MotionAndFilms', 'cinema'],
  ['motionAndFilms', 'cinema'],
  ['higherEducation', 'vocational-and-commercial-schools'],
  ['Accounting', undefined],
  ['constructor', undefined],
  [undefined, undefined],
])('the business type %j is the activity %j', (type, activity) => {
  expect(toPayneticsBusinessActivity(type)).toBe(activity);
});

test('industries have an activity of their own, and the finer ones a top level', () => {
  // The map's own entry for 'higherEducation' differs from the answer of
  // toPayneticsBusinessActivity above, which is 'vocational-and-commercial-schools'.
  expect(IndustryToPayneticsBusinessActivity['higherEducation']).toBe('education-management');
  expect(parentIndustryMap['higherEducation']).toBe('educationSubSector');
  // A top-level industry has no parent, so a lookup ends here.
  expect(parentIndustryMap['educationSubSector']).toBeUndefined();
  expect(parentIndustryMap['toString']).toBeUndefined();
});

test('applicants get dates where there are any', () => {
  // `dateFormed` is empty and must vanish from the result, while `other` holds a date string but
  // isn't a listed field, so it must stay a string.
  const company = { type: 'company', createdAt: day, dateFormed: '', other: day } as const;
  expect(applicantFromJson(company)).toStrictEqual({
    type: 'company',
    createdAt: new Date(day),
    other: day,
  });
  const individual = {
    type: 'individual',
    documents: [{ applicantType: 'individual', createdAt: day }],
  } as const;
  // `as const` makes the document list readonly, and the copy gives the mutable array that the
  // parameter type asks for.
  expect(applicantFromJson({ ...individual, documents: [...individual.documents] })).toStrictEqual({
    type: 'individual',
    documents: [{ applicantType: 'individual', createdAt: new Date(day) }],
  });
  expect(applicantFromJson({ type: 'individual' })).toStrictEqual({ type: 'individual' });
  // `createdAt` isn't among the dates a patch converts, so the string comes back as it was.
  expect(applicantPatchFromJson('company', { createdAt: day })).toStrictEqual({ createdAt: day });
});

test('a bank account always has the dates of its record', () => {
  // The cast to `never` lets this incomplete record, with its null date, past the parameter's
  // type.
  const account = bankAccountFromJson({
    createdAt: day,
    updatedAt: null,
    lastCheckedAt: '',
  } as never);
  // The empty `lastCheckedAt` is dropped, but the null `updatedAt` keeps its key and holds an
  // Invalid Date.
  expect(Object.keys(account)).toEqual(['createdAt', 'updatedAt']);
  expect(account.createdAt).toEqual(new Date(day));
  expect(String(account.updatedAt)).toBe('Invalid Date');
});

test('roles are the very list, or an error', () => {
  const roles = ['owner', 'director'];
  // `toBe` compares references, so a copy with the same roles would fail.
  expect(toRoles(roles)).toBe(roles);
  expect(toRoles()).toBeUndefined();
  // One unknown role rejects the whole list, even though 'owner' is valid.
  expect(() => toRoles(['owner', 'ceo'])).toThrow('Invalid "roles" parameter.');
});
