const interval = 2000;

/** The timers of a sleeping machine stand still, those of a busy one are only late. */
const longestDelay = 20_000;

/** Calls back each time that the machine has slept, after which push messages no longer arrive. */
export function registerPushAfterSleep(onWake: () => void): void {
  let last = Date.now();
  setInterval(() => {
    const now = Date.now();
    if (now - last > longestDelay) onWake();
    last = now;
  }, interval);
}
