import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { formatDate } from '#/i18n/dates';
import { FieldButton } from '#/ui/forms/FieldButton';
import { DateTimeModal } from '#/ui/pickers/DateTimeModal';

interface Props {
  date?: string | Date;
  setDate(date: Date): void;
  isRequired: boolean;
}

export function DocumentDate({ date, setDate, isRequired }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <FieldButton
        label={t('expenses:documents.documentDate')}
        value={date && formatDate(date, 'DD MMM YYYY')}
        placeholder={t('expenses:documents.documentDatePlaceholder')}
        isRequired={isRequired}
        onPress={() => setOpen(true)}
      />
      <DateTimeModal
        isVisible={isOpen}
        mode="date"
        value={date ? new Date(date) : undefined}
        onConfirm={(picked) => {
          setOpen(false);
          setDate(atNoon(picked));
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

/** The date is sent as a timestamp. Noon falls on the same day in nearly every time zone. */
function atNoon(date: Date) {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12);
}
