/** In a browser, temporary files are in-memory blobs, which are freed by revoking their URL. */
export async function deleteTemporaryFile(uri: string): Promise<void> {
  if (uri.startsWith('blob:')) URL.revokeObjectURL(uri);
}

/** This is a no-op, because the browser build caches no documents of its own. */
export async function deleteViewedDocuments(): Promise<void> {}
