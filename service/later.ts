/** Does something beside the requests, at once or later. What goes wrong in it is logged and ends nothing else. */
export function later(delay: number, work: () => unknown): NodeJS.Timeout {
  return setTimeout(async () => {
    try {
      await work();
    } catch (error) {
      console.error(error);
    }
  }, delay).unref();
}

/** Lets time pass in such work. */
export function pause(duration: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, duration).unref());
}

/** So long may work keep requests waiting, in milliseconds. */
const portion = 30;

/** Goes through a long list in portions, with requests in between. */
export async function inPortions<T>(list: Iterable<T>, work: (item: T) => void): Promise<void> {
  let end = performance.now() + portion;
  for (const item of list) {
    work(item);
    if (performance.now() < end) continue;
    await pause(0);
    end = performance.now() + portion;
  }
}
