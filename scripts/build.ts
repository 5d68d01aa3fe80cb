import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildShell } from './shell.ts';
import { bin, newest, root, run } from './tools.ts';

export type Program = 'web' | 'desktop' | 'admin';

const sources = ['client', 'admin', 'vlm-assets', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package.json'];

interface Settings {
  environment?: Record<string, unknown>;
  updateFeed?: string;
}

/** The deployment's settings, a JSON file named by VELMORA_DEPLOYMENT; none for the local service. */
export function readSettings(): Settings | undefined {
  const file = process.env['VELMORA_DEPLOYMENT'];
  return file ? (JSON.parse(readFileSync(file, 'utf8')) as Settings) : undefined;
}

/** The deployment's settings as source text for the program. */
function settingsFor(program: Program): string {
  const settings = readSettings();
  if (!settings) return 'undefined';
  // Everybody can read what a browser loads.
  if (program !== 'desktop') delete settings.environment?.['googleOAuthClientSecret'];
  return JSON.stringify(settings);
}

/** Makes a part of a program, unless it was made from the same settings after the last change of its sources. */
async function make(name: string, from: string[], deployment: string, work: () => Promise<void>): Promise<void> {
  const stamp = join(root, 'out', `.${name}`);
  const wanted = `${newest(from)} ${deployment}`;
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  await work();
  mkdirSync(join(root, 'out'), { recursive: true });
  writeFileSync(stamp, wanted);
}

/** Builds a program, with its settings compiled in. */
export async function build(program: Program): Promise<void> {
  const deployment = settingsFor(program);
  await make(program, sources, deployment, async () => {
    const settings = ['--define', `VELMORA_DEPLOYMENT=${deployment}`];
    const code = await run(bin('ng'), ['build', program, ...settings, '--no-progress']);
    if (code !== 0) throw new Error(`The ${program} program could not be built.`);
  });
  if (program !== 'desktop') return;
  await make('shell', ['app', 'package.json', 'package-lock.json'], deployment, () => buildShell(deployment));
}

if (import.meta.main) {
  const programs = process.argv.slice(2) as Program[];
  for (const program of programs.length ? programs : (['web', 'desktop', 'admin'] as const)) await build(program);
}
