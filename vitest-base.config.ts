import { defineConfig } from 'vitest/config';

export default defineConfig({
  // The virtual list is published in a form that only a bundler reads.
  test: { restoreMocks: true, server: { deps: { inline: ['ngx-ui-scroll', 'vscroll'] } } },
});
