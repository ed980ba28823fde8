import { useTranslation } from 'react-i18next';

import { AttachmentType } from '#/contracts/expenses/expenses';
import { SelectModal } from '#/ui/forms/SelectModal';

interface Props {
  documentType?: AttachmentType;
  setDocumentType(type?: AttachmentType): void;
}

export function DocumentType({ documentType, setDocumentType }: Props) {
  const { t } = useTranslation();
  return (
    <SelectModal
      title={t('expenses:documents.documentType')}
      placeholder={documentType ?? t('expenses:documents.documentTypePlaceholder')}
      items={Object.values(AttachmentType).map((value) => ({
        value,
        label: t(`expenses:documents.attachmentType.${value}`),
      }))}
      selectedItem={documentType}
      onSelectItem={setDocumentType}
    />
  );
}
