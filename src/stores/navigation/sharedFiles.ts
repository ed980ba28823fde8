import { DocumentType } from '#/services/http/FileClient';

export enum ISharedFileType {
  PDF,
  Image,
}

/** A file that another app, or a forwarded e-mail, hands to this one. */
export interface SharedFile {
  /** A path on the device, or the address of an e-mail's attachment. */
  filePath: string;
  type: ISharedFileType;
}

/** Says that a new expense is made from a forwarded e-mail; ordinary ones name no mode. */
export const CreateExpenseMode = { TRIAGE: 'triage' } as const;
export type CreateExpenseMode = (typeof CreateExpenseMode)[keyof typeof CreateExpenseMode];

export function sharedFileTypeOf(contentType: string): ISharedFileType {
  return /pdf/i.test(contentType) ? ISharedFileType.PDF : ISharedFileType.Image;
}

/** Uploads number the same two kinds the other way round. */
export function documentTypeOf(type: ISharedFileType): DocumentType {
  return type === ISharedFileType.Image ? DocumentType.Image : DocumentType.PDF;
}
