import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Account } from '#/contracts/records/accounts';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { displayNameOf } from './displayNameOf';

/** Shows the company's name, address and VAT number, as they should appear on an invoice. */
export function AccountData({ account }: { account: Account }) {
  const { t } = useTranslation();
  const { address, city, postalCode, country, countryCode, vat } = account;
  const town = [city, postalCode].filter(Boolean).join(' ');
  return (
    <View style={styles.block}>
      <Text style={styles.line}>{displayNameOf(account)}</Text>
      <Text style={styles.line}>{address}</Text>
      <Text style={styles.line}>{[town, country || countryCode].filter(Boolean).join(', ')}</Text>
      {vat ? <Text style={styles.line}>{`${t('common:vat')}: ${vat}`}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4, padding: 20, backgroundColor: colors.light_neutral_1 },
  line: { ...text(17), textAlign: 'center' },
});
