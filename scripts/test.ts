import { build } from './build.ts';
import { check } from './check.ts';
import { bin, findBrowser, run } from './tools.ts';

function fail(what: string): never {
  console.error(`\n${what}`);
  process.exit(1);
}

const browser = findBrowser();
const failed = await check();
if (failed.length) fail(`Failed: ${failed.join(', ')}`);
if ((await run(bin('ng'), ['test', 'web', '--no-watch', '--no-progress'])) !== 0) fail('The unit tests failed.');
for (const program of ['web', 'desktop', 'admin'] as const) await build(program);
const tests = ['app/**/*.test.ts', 'service/**/*.test.ts', 'tools/**/*.test.ts', 'e2e/**/*.test.ts'];
if ((await run(process.execPath, ['--test', ...tests], { CHROME_BIN: browser })) !== 0)
  fail('The runs in a browser failed.');
console.log('\nEvery check passed.');
