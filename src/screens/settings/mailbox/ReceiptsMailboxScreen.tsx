import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { CONFIG } from '#/config';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { settingsStyles } from '../settingsStyles';
import { AddressBox } from './AddressBox';
import { SegmentedControl } from './SegmentedControl';

/** Explains how to forward receipts and invoices to the app by email. */
export default function ReceiptsMailboxScreen() {
  const { t } = useTranslation();
  const [selectedIndex, setSelectedIndex] = useState(0);
  const mailbox = selectedIndex === 0 ? paid : unpaid;

  return (
    <ScrollView style={settingsStyles.screen}>
      <Text style={settingsStyles.description}>{t('settings:receiptsMailbox.description')}</Text>
      <View style={styles.block}>
        <SegmentedControl
          titles={[
            t('settings:receiptsMailbox.paidInvoices'),
            t('settings:receiptsMailbox.unpaidInvoices'),
          ]}
          selectedIndex={selectedIndex}
          onSelect={setSelectedIndex}
        />
        <Text style={styles.step} fontWeight="700">
          {t(mailbox.task)}
        </Text>
        <Picture source={mailbox.mail} label="" style={styles.mail} />
        <AddressBox address={mailbox.address} />
        <Picture source={mailbox.arrow} label="" style={styles.arrow} />
        <Text style={styles.step} fontWeight="700">
          {t(mailbox.result)}
        </Text>
      </View>
    </ScrollView>
  );
}

const paid = {
  task: 'settings:receiptsMailbox.sendPaid',
  mail: Assets.Icons.ReceiptsEmailPaid,
  address: CONFIG.MAILBOXES.PAID_INVOICES,
  arrow: Assets.Icons.ReceiptsArrowPaid,
  result: 'settings:receiptsMailbox.matchExpense',
} as const;

const unpaid = {
  task: 'settings:receiptsMailbox.sendUnpaid',
  mail: Assets.Icons.ReceiptsEmailUnpaid,
  address: CONFIG.MAILBOXES.UNPAID_INVOICES,
  arrow: Assets.Icons.ReceiptsArrowUnpaid,
  result: 'settings:receiptsMailbox.createExpense',
} as const;

const styles = StyleSheet.create({
  block: {
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 20,
    paddingVertical: 24,
    backgroundColor: colors.white,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  step: { ...text(16), textAlign: 'center' },
  mail: { width: 160, height: 112 },
  arrow: { width: 40, height: 56 },
});
