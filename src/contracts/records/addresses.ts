/** A suggestion of the US address service. */
export interface UsAddressSuggestion {
  street_line: string;
  secondary: string;
  city: string;
  state: string;
  zipcode: string;
  entries?: number;
}
