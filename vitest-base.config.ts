import { defineConfig } from 'vitest/config';

// A busy machine may take long for a test; the limit is there for those that would never end.
export default defineConfig({ test: { restoreMocks: true, testTimeout: 30_000 } });
