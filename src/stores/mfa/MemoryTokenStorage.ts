let tokens = new Map<string, string>();

/** Keeps the tokens of a sign-in's first step in memory only, so they don't survive a restart. */
export class MemoryTokenStorage {
  static setItem(key: string, value: string): string {
    tokens.set(key, value);
    return value;
  }

  static getItem(key: string): string | undefined {
    return tokens.get(key);
  }

  static removeItem(key: string) {
    tokens.delete(key);
  }

  static clear() {
    tokens = new Map();
  }

  static async sync(): Promise<void> {}
}
