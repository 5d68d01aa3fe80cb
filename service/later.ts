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
