import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { CURRENCIES } from '#/contracts/general/currencyNames';

import { ChoiceField } from './ChoiceField';

interface Props {
  selectedCurrency?: string;
  onSelectCurrency(currency?: string): void;
  /** The codes to offer; all are keys of `CURRENCIES`. */
  items: readonly string[];
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A currency picker. The field shows only the code, and the list also shows the names. */
export function CurrencyField({
  selectedCurrency,
  onSelectCurrency,
  items,
  error,
  containerStyle,
}: Props) {
  const { t } = useTranslation();
  const choices = useMemo(
    () => items.map((code) => ({ key: code, label: `${CURRENCIES[code]} (${code})` })),
    [items],
  );
  return (
    <ChoiceField
      label={t('common:currency')}
      text={selectedCurrency}
      placeholder={t('expenses:selectCurrency')}
      chooserTitle={t('expenses:selectCurrency')}
      items={choices}
      selectedKey={selectedCurrency}
      onSelect={onSelectCurrency}
      error={error}
      containerStyle={containerStyle}
    />
  );
}
