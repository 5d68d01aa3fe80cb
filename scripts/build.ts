import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { bin, newest, root, run } from './tools.ts';

export type Program = 'web' | 'desktop' | 'admin';

const sources = ['client', 'admin', 'vlm-assets', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package.json'];

/** The deployment's settings, a JSON file named by VELMORA_DEPLOYMENT, as source text for the program. */
function settingsFor(program: Program): string {
  const file = process.env['VELMORA_DEPLOYMENT'];
  if (!file) return 'undefined';
  const settings = JSON.parse(readFileSync(file, 'utf8')) as { environment?: Record<string, unknown> };
  // Everybody can read what a browser loads.
  if (program !== 'desktop') delete settings.environment?.['googleOAuthClientSecret'];
  return JSON.stringify(settings);
}

/** Builds a program, with its settings compiled in, unless its last build is newer than every source. */
export async function build(program: Program): Promise<void> {
  const deployment = settingsFor(program);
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
