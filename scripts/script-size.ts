import { gzipSync } from 'node:zlib';
import type { Page, Response } from 'playwright-core';

/** Counts the scripts that a page loads until it is asked: so many kilobytes they have together when compressed. */
export function scriptSize(page: Page): () => Promise<number> {
  const sizes: Promise<number>[] = [];
  const add = (response: Response) => {
    if (response.request().resourceType() !== 'script') return;
    sizes.push(response.body().then((body) => gzipSync(body).length));
  };
  page.on('response', add);
  return async () => {
    // Once the page is left, what comes later could not be read.
    page.off('response', add);
    return Math.round((await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000);
  };
}
