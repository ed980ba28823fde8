/** What the app notes about people, by collection and document id. */
export const createCloudDocuments = (): Record<string, Record<string, object>> => ({ users: {} });
