/*
 * Turns applicants received as JSON, where dates are strings, into the types that hold `Date`
 * objects. The full and create conversions go through one helper that picks the list of date
 * fields by applicant type, while a patch takes the type as an argument. Fields that aren't listed
 * keep the form they came in, so a new date field has to be added to each list that needs it. An
 * unknown type gives undefined.
 */
import { ApplicantType } from '#/contracts/accounts/onboarding';
import type { Applicant } from '#/contracts/onboarding/applicants';
import { reviveDates } from '#/contracts/reviveDates';
import type { Wire } from '#/contracts/Wire';

type ApplicantJson = Wire<Applicant>;

/**
 * Documents are taken out first because their dates sit one level down and are revived one by one.
 */
export function applicantFromJson({ documents, ...json }: ApplicantJson): Applicant | undefined {
  const applicant = reviveApplicant(json, {
    individual: ['birthdate', 'taxIdExpiration', 'appointmentDate', 'createdAt'],
    company: ['dateFormed', 'verificationDate', 'createdAt'],
  });
  // Without documents the result has no `documents` key at all; an empty list is truthy, so it
  // goes on and stays an empty list.
  if (!applicant || !documents) return applicant;
  const revived = documents.map((document) => reviveDates(document, 'createdAt'));
  return { ...applicant, documents: revived } as Applicant;
}

/**
 * Converts fewer dates than applicantFromJson: `createdAt`, `verificationDate` and the dates
 * inside documents stay strings.
 */
export function applicantCreateModelFromJson(json: ApplicantJson): Applicant | undefined {
  return reviveApplicant(json, {
    individual: ['birthdate', 'taxIdExpiration', 'appointmentDate'],
    company: ['dateFormed'],
  });
}

/**
 * The type is passed separately because a patch may leave out its own `type`. Nested `info` isn't
 * converted here.
 */
export function applicantPatchFromJson(
  type: ApplicantType,
  json: Partial<ApplicantJson>,
): Partial<Applicant> | undefined {
  switch (type) {
    case ApplicantType.Individual:
      return reviveDates(json, 'birthdate', 'taxIdExpiration');
    case ApplicantType.Company:
      return reviveDates(json, 'dateFormed');
  }
}

function reviveApplicant(
  json: ApplicantJson,
  dates: Record<ApplicantType, string[]>,
): Applicant | undefined {
  switch (json.type) {
    case ApplicantType.Individual:
      return reviveDates(json, ...dates.individual) as Applicant;
    case ApplicantType.Company: {
      // `info` is split off because its date is nested, out of reach of the list of top-level
      // fields.
      const { info, ...company } = json;
      // Spreading an undefined `info` adds nothing, so a company without it gets no `info` key.
      return {
        ...reviveDates(company, ...dates.company),
        ...(info && { info: reviveDates(info, 'incorporationDate') }),
      } as Applicant;
    }
  }
}
