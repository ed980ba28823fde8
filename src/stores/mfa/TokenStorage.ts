import { reportError } from '#/platform/crashReporting';
import { keychain } from '#/platform/keychain';

const SERVICE = 'corvane-amplify-auth-1';
const USERNAME = 'aws-token-storage';
const WRITE_DELAY_MS = 500;

type Tokens = Record<string, string>;

/** Keeps the tokens of a completed sign-in: in memory, mirrored into the keychain. */
export class TokenStorage {
  private static dataMemory: Tokens = {};
  private static reading?: Promise<void>;
  private static waitingWrite?: ReturnType<typeof setTimeout>;
  /** Keychain operations run one after another. */
  private static keychainWork: Promise<void> = Promise.resolve();

  static setItem(key: string, value: string): string {
    this.dataMemory[key] = value;
    this.writeSoon();
    return value;
  }

  static getItem(key: string): string | undefined {
    return Object.hasOwn(this.dataMemory, key) ? this.dataMemory[key] : undefined;
  }

  static removeItem(key: string) {
    delete this.dataMemory[key];
    this.enqueue(() => keychain.reset(SERVICE));
    if (this.waitingWrite === undefined) return;
    // The pending write still contains the removed token, so replace or cancel it.
    if (Object.keys(this.dataMemory).length > 0) this.writeSoon();
    else this.cancelWrite();
  }

  static clear() {
    this.dataMemory = {};
    this.cancelWrite();
  }

  /** The keychain is read once; every call shares the outcome. */
  static sync(): Promise<void> {
    this.reading ??= this.read();
    return this.reading;
  }

  private static async read() {
    const entry = await keychain.get(SERVICE);
    // A token that was set while the keychain was being read is newer.
    if (entry) this.dataMemory = { ...parseTokens(entry.password), ...this.dataMemory };
  }

  private static writeSoon() {
    this.cancelWrite();
    const password = JSON.stringify(this.dataMemory);
    this.waitingWrite = setTimeout(() => {
      this.waitingWrite = undefined;
      this.enqueue(() => keychain.set(SERVICE, { username: USERNAME, password }));
    }, WRITE_DELAY_MS);
  }

  private static cancelWrite() {
    clearTimeout(this.waitingWrite);
    this.waitingWrite = undefined;
  }

  private static enqueue(work: () => Promise<void>) {
    this.keychainWork = this.keychainWork.then(work).catch(reportError);
  }
}

/** An entry that can't be read as tokens counts as empty. */
function parseTokens(text: string): Tokens {
  try {
    const tokens: unknown = JSON.parse(text);
    return typeof tokens === 'object' && tokens !== null ? (tokens as Tokens) : {};
  } catch {
    return {};
  }
}
