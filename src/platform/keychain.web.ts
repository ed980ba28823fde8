import type { Credentials, KeychainService } from './keychain';

interface SealedEntry {
  iv: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
}

const DATABASE = 'keychain';
const KEY = 'key';

/**
 * Entries are stored in IndexedDB, encrypted with a non-extractable key. Pages without
 * `crypto.subtle` (those served to other machines without TLS) keep them in this map instead.
 */
const memory = new Map<string, Credentials>();
const canEncrypt = typeof crypto !== 'undefined' && Boolean(crypto.subtle);

export const keychain = {
  async get(service: KeychainService): Promise<Credentials | undefined> {
    if (!canEncrypt) return memory.get(service);
    const sealed = await inStore<SealedEntry | undefined>('entries', 'readonly', (entries) =>
      entries.get(service),
    );
    if (!sealed) return undefined;
    const { iv, content } = sealed;
    const opened = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv },
      await encryptionKey(),
      content,
    );
    return JSON.parse(new TextDecoder().decode(opened)) as Credentials;
  },

  async set(service: KeychainService, credentials: Credentials): Promise<void> {
    if (!canEncrypt) {
      memory.set(service, credentials);
      return;
    }
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(JSON.stringify(credentials));
    const content = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await encryptionKey(),
      text,
    );
    await inStore('entries', 'readwrite', (entries) => entries.put({ iv, content }, service));
  },

  async reset(service: KeychainService): Promise<void> {
    memory.delete(service);
    if (canEncrypt) await inStore('entries', 'readwrite', (entries) => entries.delete(service));
  },
};

let loadingKey: Promise<CryptoKey> | undefined;

function encryptionKey(): Promise<CryptoKey> {
  loadingKey ??= loadOrCreateKey().catch((error: unknown) => {
    loadingKey = undefined;
    throw error;
  });
  return loadingKey;
}

async function loadOrCreateKey(): Promise<CryptoKey> {
  const findKey = () => inStore<CryptoKey>('keys', 'readonly', (keys) => keys.get(KEY));
  const existing = await findKey();
  if (existing) return existing;
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // If two tabs race to create the key, the second `add` fails and both use the first key.
  await inStore('keys', 'readwrite', (keys) => keys.add(created, KEY)).catch(() => undefined);
  return findKey();
}

async function inStore<T>(
  name: 'keys' | 'entries',
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest,
): Promise<T> {
  const database = await openDatabase();
  return new Promise<T>((resolve, reject) => {
    const transaction = database.transaction(name, mode);
    const request = ask(transaction.objectStore(name));
    transaction.oncomplete = () => resolve(request.result as T);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

let opening: Promise<IDBDatabase> | undefined;

/** The connection is cached because the app reads several entries during startup. */
function openDatabase(): Promise<IDBDatabase> {
  opening ??= new Promise((resolve, reject) => {
    const forget = () => (opening = undefined);
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore('keys');
      request.result.createObjectStore('entries');
    };
    request.onsuccess = () => {
      request.result.onclose = forget;
      resolve(request.result);
    };
    request.onerror = () => {
      forget();
      reject(request.error);
    };
  });
  return opening;
}
