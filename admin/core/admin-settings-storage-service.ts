import { Service } from '@angular/core';
import { remember } from '@client/core/storage/page-storage';

/** What the portal keeps in the browser, whoever signs in. */
export interface AdminSettings {
  /** The ids of the accounts that were opened from the search, the latest first. */
  recentAccounts: number[];
}

const PREFIX = 'vlmAdminSettingsStorageKey';
const SLOT = 0;

@Service()
export class AdminSettingsStorageService {
  /** A store that somebody has damaged counts as an empty one. */
  async getSettings(): Promise<AdminSettings> {
    try {
      const { recentAccounts } = JSON.parse(localStorage.getItem(this.createKey(SLOT)) ?? '{}');
      return { recentAccounts: [recentAccounts ?? []].flat().filter(Number.isInteger) };
    } catch {
      return { recentAccounts: [] };
    }
  }

  async saveSettings(settings: AdminSettings): Promise<AdminSettings> {
    remember(this.createKey(SLOT), JSON.stringify(settings));
    return settings;
  }

  async clearSettings(slot: number): Promise<void> {
    localStorage.removeItem(this.createKey(slot));
  }

  async getSetting(name: string): Promise<string | undefined> {
    return localStorage.getItem(this.createKeyId(SLOT, name)) ?? undefined;
  }

  async saveSetting(name: string, text: string): Promise<string> {
    remember(this.createKeyId(SLOT, name), text);
    return text;
  }

  createKey(slot: number): string {
    return `${PREFIX}_${slot}`;
  }

  createKeyId(slot: number, name: string): string {
    return `${this.createKey(slot)}_${name}`;
  }
}
