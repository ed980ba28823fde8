import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

import { SearchBar, type SearchBarProps } from './SearchBar';

interface Props {
  searchText?: string;
  onChange(text?: string): void;
  placeholder?: string;
  autoCapitalize?: SearchBarProps['autoCapitalize'];
}

/** A list's search bar. It clears the search text on mount and unmount, as a store may keep it. */
export function Search({ searchText, onChange, placeholder, autoCapitalize }: Props) {
  const { t } = useTranslation();
  const clear = useEffectEvent(() => onChange(undefined));

  useEffect(() => {
    clear();
    return () => clear();
  }, []);

  return (
    <SearchBar
      value={searchText}
      onChangeText={onChange}
      placeholder={placeholder ?? t('common:search')}
      autoCapitalize={autoCapitalize}
    />
  );
}
