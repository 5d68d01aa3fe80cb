/** So long may work hold the page, in milliseconds: its user sees nothing of that. */
const PORTION = 20;

/** Goes through a long list in portions, between which the page gets its turn. */
export async function inPortions<T>(list: Iterable<T>, work: (item: T) => void): Promise<void> {
  // What brought a long list has held the page for a while already.
  let end = performance.now() + 1;
  for (const item of list) {
    work(item);
    if (performance.now() < end) continue;
    await new Promise((resolve) => setTimeout(resolve));
    end = performance.now() + PORTION;
  }
}
