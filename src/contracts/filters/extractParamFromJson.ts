import { FilterDefinitionsMap, type FilterParams } from '#/contracts/filters/expenseFilters';
import { FilterParamTypes } from '#/contracts/filters/filterParams';
import type { FilterParamValue, FilterSegment } from '#/contracts/filters/filterSegment';

/** Reads one parameter of a filter segment and checks that it has the type it must have. */
export function extractParamFromJson<ParsedDate>(
  parseDate: (text: string) => ParsedDate,
  paramName: FilterParams,
  filterName: string,
  params: FilterSegment['params'],
): ParsedDate | FilterParamValue {
  const failure = (reason: string) => new Error(`expense-filter: ${filterName} has ${reason}`);

  const value = params?.[paramName];
  if (value === undefined) throw failure('one param that is not undefined');
  const text = String(value || undefined);

  switch (FilterDefinitionsMap[paramName].type) {
    case FilterParamTypes.Date:
      try {
        if (typeof value === 'string') return parseDate(value);
      } catch {
        // A date string that can't be parsed falls through to the same error as a non-string value.
      }
      throw failure(`one param that is a date and param is ${text}`);
    case FilterParamTypes.Text:
      if (typeof value === 'string') return value;
      throw failure(`one param that is a string and param is ${text}`);
    case FilterParamTypes.Number:
      if (typeof value === 'number') return value;
      throw failure(`one param that is a number and param is ${text}`);
    case FilterParamTypes.Array:
      if (Array.isArray(value) && value.every((item) => typeof item === 'string')) return value;
      throw failure(`a param that should be an array but param is ${text}`);
    case FilterParamTypes.Identifier:
      return value;
  }
}
