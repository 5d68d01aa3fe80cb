import { createStore, get, promisifyRequest } from 'idb-keyval';

/** Records under names, kept over restarts of the client. */
export interface KeyValueStore {
  get<T>(key: string): Promise<T | undefined>;
  /**
   * Reads, changes and writes a record in one step, which no other change comes between, not even one of another tab.
   * No value deletes the record. Resolves with what is stored afterwards.
   */
  change<T>(key: string, change: (value: T | undefined) => T | undefined): Promise<T | undefined>;
}

function openIndexedDb(name: string): KeyValueStore {
  const store = createStore(name, 'records');
  return {
    get: (key) => get(key, store),
    change: (key, change) =>
      store('readwrite', async (records) => {
        const value = change(await promisifyRequest(records.get(key)));
        if (value === undefined) records.delete(key);
        else records.put(value, key);
        await promisifyRequest(records.transaction);
        return value;
      }),
  };
}

function openLocalStorage(name: string): KeyValueStore {
  const read = (key: string) => {
    const text = localStorage.getItem(`${name}.${key}`);
    return text === null ? undefined : JSON.parse(text);
  };
  return {
    get: async (key) => read(key),
    async change(key, change) {
      const value = change(read(key));
      if (value === undefined) localStorage.removeItem(`${name}.${key}`);
      else localStorage.setItem(`${name}.${key}`, JSON.stringify(value));
      return value;
    },
  };
}

/** IndexedDB, or the local storage in browsers whose settings forbid that. */
export async function openKeyValueStore(name: string): Promise<KeyValueStore> {
  try {
    const store = openIndexedDb(name);
    // Some browsers let it be read, but not written. Where it was written once, the start need not wait for that again.
    if (!(await store.get('probe'))) await store.change('probe', () => true);
    return store;
  } catch (error) {
    console.warn('IndexedDB cannot be used.', error);
    return openLocalStorage(name);
  }
}
