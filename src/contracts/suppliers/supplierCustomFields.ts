/*
 * Lists the kinds of supplier custom field: a fixed list, text or a file upload.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const SupplierCustomFieldType = {
  FixedList: 'fixed_list',
  Text: 'text',
  FileUpload: 'file_upload',
} as const;
export type SupplierCustomFieldType = ValueOf<typeof SupplierCustomFieldType>;
