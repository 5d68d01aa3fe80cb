import { Service } from '@angular/core';
import { readStored } from './page-storage';

/** Small settings that a user keeps on this machine, also over sign-outs. */
@Service()
export class UserSettingsService {
  readonly settingsStorageKey = 'vlmSettingsStorageKey';

  async saveSettings<T extends object>(userId: number, settings: T): Promise<T> {
    localStorage.setItem(this.createKey(userId), JSON.stringify(settings));
    return settings;
  }

  /** The user's record; an empty one when nothing readable is stored. */
  async getSettings<T extends object>(userId: number): Promise<Partial<T>> {
    return readStored<Partial<T>>(localStorage.getItem(this.createKey(userId))) ?? {};
  }

  async clearSettings(userId: number): Promise<void> {
    localStorage.removeItem(this.createKey(userId));
  }

  async saveSetting<T>(userId: number, name: string, value: T): Promise<T> {
    localStorage.setItem(this.createKeyId(userId, name), String(value));
    return value;
  }

  async getSetting(userId: number, name: string): Promise<string | null> {
    return localStorage.getItem(this.createKeyId(userId, name));
  }

  async clearSetting(userId: number, name: string): Promise<void> {
    localStorage.removeItem(this.createKeyId(userId, name));
  }

  createKey(userId: number): string {
    return `${this.settingsStorageKey}_${userId}`;
  }

  createKeyId(userId: number, name: string): string {
    return `${this.createKey(userId)}_${name}`;
  }
}
