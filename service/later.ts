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

/** Timers do not reach further. */
const longestTimer = 2 ** 31 - 1;

/** Does something at a time that may be far away; answers how to take it back. */
export function at(timeUTC: string, work: () => unknown): () => void {
  let timer: NodeJS.Timeout;
  const wait = () => {
    const rest = Math.max(Date.parse(timeUTC) - Date.now(), 0);
    timer = rest > longestTimer ? later(longestTimer, wait) : later(rest, work);
  };
  wait();
  return () => clearTimeout(timer);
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
