/*
 * Cleans names and checks them against configurable limits on symbols, length and word count. Both
 * validator classes share the same conversion and the same size check, while the second one can
 * also explain what is wrong with the text as it was typed. Configurations are written with a
 * character class as a string, and withErrorsConfig turns that into the regular expression both
 * classes work with. Converting and judging are separate steps: a name may be invalid as typed and
 * valid once converted.
 */
import { BaseValidator } from '#/common/validators/BaseValidator';
import { BaseValidatorWithErrors } from '#/common/validators/BaseValidatorWithErrors';
import { getInvalidSymbols, oneOf, removeInvalidSymbols } from '#/common/validators/symbols';
import { transliterate } from '#/common/validators/transliterate';
import {
  emptyValueError,
  findTextErrors,
  validationError,
  type ValidationError,
} from '#/common/validators/validationErrors';

interface NameRule {
  /**
   * Missing or zero counts as 1, so an empty name is too short by default.
   */
  minNameLength?: number;
  /**
   * Missing or zero means that there is no upper limit, and then trimToAllowedLength has no effect
   * either.
   */
  maxNameLength?: number;
  minWordsCount?: number;
  /** Truncates a name that is too long instead of rejecting it. */
  trimToAllowedLength?: boolean;
  /** Transliterates the name to Latin letters before validating it. */
  transliterate?: boolean;
}

export interface NameValidationConfig extends NameRule {
  /** A character class such as "A-Za-z ". */
  allowedSymbols: string;
}

export interface NameValidationWithErrorsConfig extends NameRule {
  /** Matches one allowed character. It must have the "g" flag. */
  allowedSymbols: RegExp;
}

/**
 * Only the symbols change form; the limits are copied as they are. Validators that share a
 * configuration also share its regular expression, and one with the "g" flag keeps its lastIndex
 * between calls of test or exec.
 */
export function withErrorsConfig(config: NameValidationConfig): NameValidationWithErrorsConfig {
  return { ...config, allowedSymbols: oneOf(config.allowedSymbols) };
}

/**
 * The hyphen after "0-9" stands for itself, because it directly follows a finished range. Moving
 * it between two other characters would create a new range.
 */
export const RailsbankEnduserNameValidationConfig: NameValidationConfig = {
  allowedSymbols: 'a-zA-Z0-9-/?:().,+#=!%&*<>;{@ "\'',
  minNameLength: 1,
  maxNameLength: 40,
  minWordsCount: 1,
  trimToAllowedLength: true,
  transliterate: true,
};

export const MarqetaBusinessNameValidationConfig: NameValidationConfig = {
  allowedSymbols: 'a-zA-Z0-9-/?:().,+#=!%&*<>;{@ "\'_',
  minNameLength: 1,
  maxNameLength: 255,
  minWordsCount: 1,
  trimToAllowedLength: true,
  transliterate: true,
};

/**
 * Long names are not cut here: 30 letters stay 30 letters after conversion and then fail the limit
 * of 27.
 */
export const PassportNameValidationConfig: NameValidationConfig = {
  allowedSymbols: "A-Z a-z0-9-'.",
  minNameLength: 1,
  maxNameLength: 27,
  minWordsCount: 1,
  trimToAllowedLength: false,
  transliterate: true,
};

/**
 * These are derived from the configurations above, so a changed limit reaches both kinds of
 * validator.
 */
export const RailsbankEnduserNameValidationWithErrorsConfig = withErrorsConfig(
  RailsbankEnduserNameValidationConfig,
);
export const MarqetaBusinessNameValidationWithErrorsConfig = withErrorsConfig(
  MarqetaBusinessNameValidationConfig,
);
export const PassportNameValidationWithErrorsConfig = withErrorsConfig(
  PassportNameValidationConfig,
);

export class GenericNameValidator extends BaseValidator<string> {
  private readonly config: NameValidationWithErrorsConfig;

  constructor(config: NameValidationConfig) {
    super();
    this.config = withErrorsConfig(config);
  }

  get maxInputLength() {
    return this.config.maxNameLength;
  }

  convert(text: string): string {
    return convertName(text, this.config);
  }

  /**
   * An undefined text is judged as '', which is too short for the configurations in this module.
   */
  isResultValid(text = ''): boolean {
    return (
      getInvalidSymbols(text, this.config.allowedSymbols) === '' &&
      hasAllowedSize(text, this.config)
    );
  }
}

export class GenericNameValidatorWithErrors extends BaseValidatorWithErrors<string> {
  constructor(private readonly config: NameValidationWithErrorsConfig) {
    super();
  }

  get maxInputLength() {
    return this.config.maxNameLength;
  }

  convert(text: string): string {
    return convertName(text, this.config);
  }

  isResultValid(text = ''): boolean {
    return text.search(this.config.allowedSymbols) >= 0 && hasAllowedSize(text, this.config);
  }

  /**
   * Examines the text as typed, not its converted form, and collects all problems instead of
   * stopping at the first. Only an empty or absent text returns at once, with a single error.
   */
  testForErrors(text: string | null | undefined): ValidationError[] {
    if (!text) return [emptyValueError()];

    const errors: ValidationError[] = [];
    // This looks for ordinary spaces only, whereas the trim below also notices tabs and line
    // breaks at either end.
    if (text.includes('  ')) {
      errors.push(
        validationError(
          'ExcessEmptySpacesError',
          'No excess of empty spaces',
          'Presence of two or more consecutive empty spaces',
        ),
      );
    }
    if (text !== text.trim()) {
      errors.push(
        validationError(
          'LeadingOrTrailingEmptySpacesErrors',
          'No leading/trailing empty spaces',
          'Presence of leading/trailing empty spaces',
        ),
      );
    }
    const { minWordsCount, minNameLength, maxNameLength, allowedSymbols } = this.config;
    const minWords = minWordsCount || 1;
    // A text of spaces alone gets past the check for emptiness but has no words, so it is reported
    // here.
    if (countWords(text) < minWords) {
      errors.push(validationError('MinWordCountNotReached', minWords, countWords(text)));
    }
    return errors.concat(
      findTextErrors(text, { minLength: minNameLength, maxLength: maxNameLength, allowedSymbols }),
    );
  }
}

export function createGenericNameValidator(config: NameValidationConfig) {
  return new GenericNameValidator(config);
}

export function createGenericNameValidatorWithErrors(config: NameValidationWithErrorsConfig) {
  return new GenericNameValidatorWithErrors(config);
}

/**
 * Transliteration has to come first: 'Zoë' becomes 'Zoe', whereas removing symbols first would
 * drop the 'ë' wherever only plain Latin letters are allowed.
 */
function convertName(text: string, config: NameValidationWithErrorsConfig): string {
  const latin = config.transliterate ? transliterate(text) : text;
  // Whitespace is collapsed twice: before removing symbols, so that a line break still separates
  // two words, and afterwards, because a removed symbol may leave two spaces.
  const spaced = latin.replace(/\s+/g, ' ');
  const name = removeInvalidSymbols(spaced, config.allowedSymbols).replace(/\s+/g, ' ').trim();
  // The cut may fall right after a word, so the name is trimmed again. With a limit of 40, 39
  // letters followed by ' bcdef' are cut to 39 letters and a space, and end as the 39 letters.
  return config.trimToAllowedLength && config.maxNameLength
    ? name.slice(0, config.maxNameLength).trim()
    : name;
}

/**
 * Both length limits are inclusive. Length is counted in UTF-16 units, so a character outside the
 * basic plane counts as two.
 */
function hasAllowedSize(text: string, config: NameRule): boolean {
  return (
    text.length >= (config.minNameLength || 1) &&
    text.length <= (config.maxNameLength || Infinity) &&
    countWords(text) >= (config.minWordsCount || 1)
  );
}

function countWords(text: string): number {
  // Splitting yields empty strings for '' and between consecutive spaces; filtering them out gives
  // 0 words for '' and 2 for 'Ann  Neil'. A line break doesn't separate words here.
  return text.split(' ').filter(Boolean).length;
}
