import { isValidPhoneNumber } from 'libphonenumber-js/min';

/** Accepts only numbers in international format, such as "+44 20 7946 0958". */
export function validatePhoneNumber(text: string): boolean {
  return isValidPhoneNumber(text);
}
