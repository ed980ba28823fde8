/** An autocomplete suggestion from the US address service. */
export interface UsAddressSuggestion {
  readonly street_line: string;
  readonly secondary: string;
  readonly city: string;
  readonly state: string;
  readonly zipcode: string;
  readonly entries?: number;
}
