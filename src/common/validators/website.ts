/**
 * Tests for a website address, scheme optional; empty values fail.
 */
const WEBSITE = /^(https?:\/\/)?[\w.-]*\.[A-Za-z]{2,3}(\/[\w\-\s./?%#&=]*)?$/;

export function validateWebsite(text: string | null | undefined): boolean {
  return Boolean(text) && WEBSITE.test(String(text));
}
