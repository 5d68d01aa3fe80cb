/** Before each further try, in milliseconds. */
const pauses = [300, 1000, 3000];

/**
 * Loads a part of the program that comes only when it is needed. Browsers ask the server anew for what has failed, so
 * that a connection which is gone for a moment costs no more than that.
 */
export async function loadLate<T>(load: () => Promise<T>): Promise<T> {
  for (const pause of pauses) {
    try {
      return await load();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
  return load();
}
