import { isRefusal } from './api-messages';

/**
 * For what must not be made twice and has no identifier that every server knows. When no answer comes, `find` looks
 * whether it was made all the same: at once, and if that fails, too, before the next try.
 */
export function madeOnce(): <T>(make: () => Promise<T>, find: () => Promise<T | undefined>) => Promise<T> {
  let isOpen = false;
  return async (make, find) => {
    const earlier = isOpen ? await find() : undefined;
    isOpen = false;
    if (earlier) return earlier;
    try {
      return await make();
    } catch (error) {
      if (isRefusal(error)) throw error;
      isOpen = true;
      const made = await find().catch(() => undefined);
      if (!made) throw error;
      isOpen = false;
      return made;
    }
  };
}
