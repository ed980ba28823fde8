import { DocumentType } from '#/services/http/FileClient';

export enum ISharedFileType {
  PDF,
  Image,
}

/** A file that another app, or a forwarded e-mail, hands to this one. */
export interface SharedFile {
  /** A path on the device, or the URL of an e-mail attachment. */
  filePath: string;
  type: ISharedFileType;
  /** The request of the forwarded e-mail that the file belongs to. */
  triageRequestId?: string;
}

/** Marks a new expense as made from a forwarded e-mail. Ordinary expenses have no mode. */
export const CreateExpenseMode = { TRIAGE: 'triage' } as const;
export type CreateExpenseMode = (typeof CreateExpenseMode)[keyof typeof CreateExpenseMode];

export function sharedFileTypeOf(contentType: string): ISharedFileType {
  return /pdf/i.test(contentType) ? ISharedFileType.PDF : ISharedFileType.Image;
}

/** The two enums number images and PDFs the opposite way round, so a cast would be wrong. */
export function documentTypeOf(type: ISharedFileType): DocumentType {
  return type === ISharedFileType.Image ? DocumentType.Image : DocumentType.PDF;
}
