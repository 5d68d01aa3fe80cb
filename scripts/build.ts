import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { bin, newest, root, run } from './tools.ts';

export type Program = 'web' | 'desktop' | 'admin';

const sources = ['client', 'admin', 'vlm-assets', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package.json'];

/**
 * Builds a program unless its last build is newer than every source. A deployment's settings, a JSON file named by
 * VELMORA_DEPLOYMENT, are compiled in.
 */
export async function build(program: Program): Promise<void> {
  const file = process.env['VELMORA_DEPLOYMENT'];
  const deployment = file ? JSON.stringify(JSON.parse(readFileSync(file, 'utf8'))) : 'undefined';
  const stamp = join(root, 'out', `.${program}`);
  const wanted = `${newest(sources)} ${deployment}`;
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  const code = await run(bin('ng'), [
    'build',
    program,
    '--define',
    `VELMORA_DEPLOYMENT=${deployment}`,
    '--no-progress',
  ]);
  if (code !== 0) throw new Error(`The ${program} program could not be built.`);
  mkdirSync(join(root, 'out'), { recursive: true });
  writeFileSync(stamp, wanted);
}

if (import.meta.main) {
  const programs = process.argv.slice(2) as Program[];
  for (const program of programs.length ? programs : (['web', 'desktop', 'admin'] as const)) await build(program);
}
