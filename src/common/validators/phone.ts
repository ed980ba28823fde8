import { isValidPhoneNumber } from 'libphonenumber-js/min';

/** Only for numbers in international form, such as "+44 20 7946 0958". */
export function validatePhoneNumber(text: string): boolean {
  return isValidPhoneNumber(text);
}
