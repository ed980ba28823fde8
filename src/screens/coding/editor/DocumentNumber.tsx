import { useTranslation } from 'react-i18next';

import { TextInput } from '#/ui/components/TextInput';

interface Props {
  value?: string;
  onChange(number: string): void;
  isRequired: boolean;
}

export function DocumentNumber({ value = '', onChange, isRequired }: Props) {
  const { t } = useTranslation();
  const placeholder = t('expenses:addDocumentNumber');
  return (
    <TextInput
      label={t('expenses:documents.documentNumber')}
      value={value}
      onChangeText={onChange}
      placeholder={isRequired ? `${placeholder} (${t('common:required')})` : placeholder}
    />
  );
}
