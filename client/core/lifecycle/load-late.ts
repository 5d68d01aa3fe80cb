/** Before each further try, in milliseconds. */
const pauses = [300, 1000, 3000];

/** The document's event for a part of the program that does not come at the first try. */
export const PART_MISSING = 'vlmPartMissing';

/**
 * Loads a part of the program that comes only when it is needed. Browsers ask the server anew for what has failed, so
 * that a connection which is gone for a moment costs no more than that.
 */
export async function loadLate<T>(load: () => Promise<T>): Promise<T> {
  for (const pause of pauses) {
    try {
      return await load();
    } catch {
      if (pause === pauses[0]) document.dispatchEvent(new Event(PART_MISSING));
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
  return load();
}
