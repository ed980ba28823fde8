import type { UsAddressSuggestion } from '#/contracts/records/addresses';
import { usAddressApi } from '#/services/usAddress/paths';
import type { Apis } from './domains';

const ADDRESSES: UsAddressSuggestion[] = [
  address('1801 Blake Street', 'Suite 200', 'Denver', 'CO', '80202'),
  address('1801 Blake Street', '', 'Denver', 'CO', '80202'),
  address('1820 Market Street', 'Floor 4', 'Denver', 'CO', '80202'),
  address('45 Main Street', '', 'Boulder', 'CO', '80302'),
  address('100 Main Street', '', 'Brooklyn', 'NY', '11201'),
  address('1200 Pine Street', 'Apt 7', 'Seattle', 'WA', '98101'),
  address('220 Congress Avenue', '', 'Austin', 'TX', '78701'),
];

export function usAddress({ '/us-address': api }: Apis) {
  api.on(
    usAddressApi.lookup,
    ({ query }) => {
      const text = (query.get('search') ?? '').trim().toLowerCase();
      const suggestions = ADDRESSES.filter((it) =>
        [it.street_line, it.secondary, it.city, it.state, it.zipcode]
          .filter(Boolean)
          .join(' ')
          .toLowerCase()
          .includes(text),
      );
      return { suggestions: text ? suggestions : [] };
    },
    'anyone',
  );
}

function address(
  street_line: string,
  secondary: string,
  city: string,
  state: string,
  zipcode: string,
): UsAddressSuggestion {
  return { street_line, secondary, city, state, zipcode, entries: 1 };
}
