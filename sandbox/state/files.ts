/** A file that somebody uploaded. What the company starts with stands in `sandbox/files`. */
export interface UploadedFile {
  id: string;
  name: string;
  contentType: string;
  /** In Base64. */
  content: string;
}

export const createFiles = (): Record<string, UploadedFile> => ({});
