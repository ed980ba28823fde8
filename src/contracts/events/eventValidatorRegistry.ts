/*
 * Keeps a list of checks for each event name in one shared map and runs payloads through them in
 * the order they were added. Schemas are wrapped into the same function form as handwritten
 * checks. Event modules register theirs while being imported, so validation knows just the events
 * whose modules have loaded.
 */
import type { z } from 'zod';

export interface ValidationResult {
  isValid: boolean;
  /** Describes why validation failed. */
  message?: string;
}

export type EventValidator = (payload: unknown) => ValidationResult;

class EventValidatorRegistry {
  private readonly validators = new Map<string, EventValidator[]>();

  addValidator(name: string, validator: EventValidator) {
    // Builds a new array instead of pushing, so a validation already looping over the old list is
    // unaffected.
    this.validators.set(name, [...(this.validators.get(name) ?? []), validator]);
  }

  addSchema(name: string, schema: z.ZodType) {
    this.addValidator(name, eventSchemaValidator(schema));
  }

  hasValidator(name: string): boolean {
    return this.validators.has(name);
  }

  /**
   * Stops at the first failure; a name with no validators counts as valid, whatever the payload.
   */
  validate(name: string, payload: unknown): ValidationResult {
    for (const validate of this.validators.get(name) ?? []) {
      const result = validate(payload);
      if (!result.isValid) return { ...result };
    }
    return { isValid: true };
  }

  clearValidators() {
    this.validators.clear();
  }
}

/**
 * Only the verdict of the parse is used: the parsed copy is dropped, and the caller's payload
 * stays as it was.
 */
function eventSchemaValidator(schema: z.ZodType): EventValidator {
  return (payload) => {
    const { success, error } = schema.safeParse(payload);
    return success ? { isValid: true } : { isValid: false, message: error.message };
  };
}

export const eventValidatorRegistry = new EventValidatorRegistry();
export const testEventValidatorRegistry = eventValidatorRegistry;
