import { bin, run } from './tools.ts';

const steps: [string, string, string[]][] = [
  ['Format', 'prettier', ['--check', '--log-level', 'warn', '.']],
  ['Lint and layers', 'eslint', ['--max-warnings', '0', '.']],
  ['Types of the client', 'ngc', ['-p', 'tsconfig.app.json', '--noEmit']],
  ['Types of the specs', 'tsc', ['-p', 'tsconfig.spec.json']],
  ['Types of the service and tools', 'tsc', ['-p', 'tsconfig.node.json']],
];

/** The quick checks, all at once; resolves with the names of those that failed. */
export async function check(): Promise<string[]> {
  const codes = await Promise.all(steps.map(([, command, args]) => run(bin(command), args)));
  return steps.filter((_, i) => codes[i] !== 0).map(([name]) => name);
}

if (import.meta.main) {
  const failed = await check();
  console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : 'Format, lint, layers and types are in order.');
  process.exit(failed.length ? 1 : 0);
}
