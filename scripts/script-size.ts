import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';

/** Counts from now on the scripts that a page loads: so many kilobytes they have together when they are compressed. */
export function scriptSize(page: Page): () => Promise<number> {
  const sizes: Promise<number>[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() !== 'script') return;
    sizes.push(response.body().then((body) => gzipSync(body).length));
  });
  return async () => Math.round((await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000);
}
