import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { resolveLocale } from '#/i18n/languages';
import { InlineDateTimePicker } from '#/platform/dateTimePicker';
import { BottomSheet } from '#/ui/overlays/BottomSheet';
import { colors } from '#/ui/theme/theme';

import type { DateTimeModalProps } from './DateTimeModal';
import { SheetHeader } from './SheetHeader';

/** Shows the native picker in a bottom sheet. The date is applied only when the user confirms. */
export function DateTimeModal({ isVisible, onClose, ...choice }: DateTimeModalProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet isVisible={isVisible} label={t('common:date')} onClose={onClose}>
      <Choice {...choice} onClose={onClose} />
    </BottomSheet>
  );
}

/** This remounts each time the sheet opens, which discards a cancelled choice. */
function Choice({ mode, value, onConfirm, onClose }: Omit<DateTimeModalProps, 'isVisible'>) {
  const { t } = useTranslation();
  const [date, setDate] = useState(() => value ?? new Date());
  return (
    <>
      <SheetHeader
        title={mode === 'time' ? '' : t('common:date')}
        closeTitle={t('common:cancel')}
        confirmTitle={t('controls:confirm')}
        onClose={onClose}
        onConfirm={() => onConfirm(date)}
      />
      <InlineDateTimePicker
        mode={mode}
        value={date}
        onValueChange={(_event, next) => setDate(next)}
        display={mode === 'time' ? 'spinner' : 'inline'}
        locale={resolveLocale()}
        accentColor={colors.info_4}
        themeVariant="light"
        style={styles.picker}
      />
    </>
  );
}

const styles = StyleSheet.create({
  picker: { alignSelf: 'center', marginVertical: 12 },
});
