import { build } from './build.ts';
import { check } from './check.ts';
import { bin, findBrowser, run } from './tools.ts';

function fail(what: string): never {
  console.error(`\n${what}`);
  process.exit(1);
}

/** A test that waits for ever fails after five minutes, and keeps nobody waiting. */
const nodeTests = ['--test', '--test-timeout=300000', '--test-force-exit'];

// Without one, nobody should learn so only after minutes.
const browser = findBrowser();
const failed = await check();
if (failed.length) fail(`Failed: ${failed.join(', ')}`);
if ((await run(bin('ng'), ['test', 'web', '--no-watch', '--no-progress'])) !== 0) fail('The unit tests failed.');
const others = ['app/**/*.test.ts', 'service/**/*.test.ts', 'tools/**/*.test.ts'];
if ((await run(process.execPath, [...nodeTests, ...others])) !== 0)
  fail('The tests of the service and the tools failed.');
for (const program of ['web', 'desktop', 'admin'] as const) await build(program);
// The client is to work with servers that know no more than they must.
const e2e = { CHROME_BIN: browser, VELMORA_ADDITIONS: 'none' };
if ((await run(process.execPath, [...nodeTests, 'e2e/**/*.test.ts'], e2e)) !== 0) fail('The runs in a browser failed.');
console.log('\nEvery check passed.');
