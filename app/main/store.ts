import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { app, safeStorage } from 'electron';
import log from 'electron-log/main';

/** What only this user of the machine can read; nothing where the system cannot protect it. */
async function protect(text: string): Promise<string | undefined> {
  // Without a keyring Linux "protects" secrets with a password that everybody knows.
  if (process.platform === 'linux' && safeStorage.getSelectedStorageBackend() === 'basic_text') return undefined;
  try {
    if (!(await safeStorage.isAsyncEncryptionAvailable())) return undefined;
    return (await safeStorage.encryptStringAsync(text)).toString('base64');
  } catch (error) {
    log.warn('A secret could not be protected.', error);
    return undefined;
  }
}

/** The shell's own values in the user's data folder. Where they cannot be written, the program goes on without. */
class Store {
  private readonly file = join(app.getPath('userData'), 'config.json');
  private readonly values = this.read();

  set(key: string, value: string | undefined): void {
    this.values[key] = value;
    try {
      // A full disk must not leave half a file behind.
      writeFileSync(`${this.file}.new`, JSON.stringify(this.values), { mode: 0o600 });
      renameSync(`${this.file}.new`, this.file);
    } catch (error) {
      log.warn('The settings could not be stored.', error);
    }
  }

  /** A secret that cannot be protected is not kept, and neither is the one before it. */
  async setSecret(key: string, value: unknown): Promise<void> {
    this.set(key, await protect(JSON.stringify(value)));
  }

  async getSecret<T>(key: string): Promise<T | undefined> {
    const secret = this.values[key];
    if (!secret) return undefined;
    try {
      const { result } = await safeStorage.decryptStringAsync(Buffer.from(secret, 'base64'));
      return JSON.parse(result) as T;
    } catch (error) {
      // The keyring may have been reset since.
      log.warn(`The stored "${key}" cannot be read.`, error);
      return undefined;
    }
  }

  private read(): Record<string, string | undefined> {
    try {
      return Object(JSON.parse(readFileSync(this.file, 'utf8')));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'ENOENT') log.warn('The stored settings cannot be read.', error);
      return {};
    }
  }
}

export const store = new Store();
