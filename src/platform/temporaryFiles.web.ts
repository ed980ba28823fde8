/** A page's files are blobs in memory, which go once nobody can ask for them any more. */
export async function deleteTemporaryFile(uri: string): Promise<void> {
  if (uri.startsWith('blob:')) URL.revokeObjectURL(uri);
}

/** A page has no copies of its own. */
export async function deleteViewedDocuments(): Promise<void> {}
