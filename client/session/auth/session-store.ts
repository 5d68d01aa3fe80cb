import { createStore, promisifyRequest } from 'idb-keyval';
import { inTime } from '../../core/api/in-time';
import type { SessionRecord } from '../../core/api/session-records';
import { readStored, remember } from '../../core/storage/page-storage';
import { readPublicSession } from './public-session';

const KEY = 'sessionStorageKey';
const LOCAL_KEY = `velmora.${KEY}`;

/** After so many milliseconds without an answer IndexedDB counts as failed. */
const LONGEST_WAIT = 3000;

export type SessionChange = (record: SessionRecord | undefined) => SessionRecord | undefined;

/**
 * Keeps the session over restarts: in IndexedDB until that fails, then in the local storage. Its entry there, also one
 * that says "null", has all tabs use it from then on, so that no session comes back that has ended since.
 */
export class SessionStore {
  private readonly database = createStore('velmora', 'records');
  private hasFailed = false;
  /** What the local storage has no room for lasts as long as the page. */
  private unstored?: string;

  get(): Promise<SessionRecord | undefined> {
    const read = (records: IDBObjectStore) => promisifyRequest(records.get(KEY));
    return this.ask('readonly', read, () => this.readLocal());
  }

  /** Reads, changes and writes in one step. In IndexedDB no other change comes between, not even one of another tab. */
  change(change: SessionChange): Promise<SessionRecord | undefined> {
    const changeRecord = async (records: IDBObjectStore) => {
      const record = change(await promisifyRequest(records.get(KEY)));
      if (record) records.put(record, KEY);
      else records.delete(KEY);
      await promisifyRequest(records.transaction);
      return record;
    };
    return this.ask('readwrite', changeRecord, () => {
      const record = change(this.readLocal());
      this.writeLocal(JSON.stringify(record ?? null));
      return record;
    });
  }

  private get isLocal(): boolean {
    return this.hasFailed || localStorage.getItem(LOCAL_KEY) !== null;
  }

  private async ask<T>(
    mode: IDBTransactionMode,
    inDatabase: (records: IDBObjectStore) => Promise<T>,
    inLocalStorage: () => T,
  ): Promise<T> {
    if (this.isLocal) return inLocalStorage();
    try {
      const answer = await inTime(this.database(mode, inDatabase), LONGEST_WAIT);
      // Another tab may have changed over meanwhile.
      return this.isLocal ? inLocalStorage() : answer;
    } catch (error) {
      console.warn('IndexedDB cannot be used.', error);
      this.hasFailed = true;
      return inLocalStorage();
    }
  }

  /** Until something is written there, the entries for the public site tell who is signed in. */
  private readLocal(): SessionRecord | undefined {
    const text = this.unstored ?? localStorage.getItem(LOCAL_KEY);
    return text === null ? readPublicSession() : readStored<SessionRecord>(text);
  }

  private writeLocal(text: string): void {
    this.unstored = undefined;
    try {
      localStorage.setItem(LOCAL_KEY, text);
    } catch {
      this.unstored = text;
      remember(LOCAL_KEY, 'null');
    }
  }
}
