/** Keeps texts for as long as the page is open. */
class PageStorage {
  private readonly texts = new Map<string, string>();

  getItem(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  setItem(key: string, text: string): void {
    this.texts.set(key, text);
  }

  removeItem(key: string): void {
    this.texts.delete(key);
  }
}

/** A browser that is told to keep nothing refuses its local storage. Users can sign in there too, until a reload. */
export function ensureLocalStorage(): void {
  try {
    localStorage.getItem('');
  } catch {
    Object.defineProperty(window, 'localStorage', { value: new PageStorage() });
  }
}

/** Stores what the client can do without: a full store is no reason to fail, and keeps no former value either. */
export function remember(key: string, text: string): void {
  try {
    localStorage.setItem(key, text);
  } catch (error) {
    localStorage.removeItem(key);
    console.warn(`"${key}" cannot be stored.`, error);
  }
}

/** A record that was stored as text. What cannot be read counts as none, or the client would fail at it for good. */
export function readStored<T extends object>(
  text: string | null,
  revive?: (name: string, value: unknown) => unknown,
): T | undefined {
  try {
    const record: unknown = JSON.parse(text ?? 'null', revive);
    return typeof record === 'object' && record !== null ? (record as T) : undefined;
  } catch {
    return undefined;
  }
}
