import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { joinChunks } from './chunks.ts';
import { buildShell } from './shell.ts';
import { bin, newest, root, run } from './tools.ts';

export type Program = 'web' | 'desktop' | 'admin';

const sources = [
  'client',
  'admin',
  'app/bridge.ts',
  'vlm-assets',
  'angular.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'package.json',
  'scripts/chunks.ts',
];

/** The pages that open the programs. */
const pages: Record<Program, string> = {
  web: join(root, 'out/web/index.html'),
  desktop: join(root, 'out/VelmoraEL/index-el.html'),
  admin: join(root, 'out/admin/index.html'),
};

interface Settings {
  environment?: Record<string, unknown>;
  updateFeed?: string;
  scripts?: Record<string, string>;
  hubspotScripts?: Record<string, string>;
  /** Further addresses from which these scripts load others. */
  scriptHosts?: string[];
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

/** The page runs no scripts but its own and those of the services that the deployment names. */
function admitScripts(page: string): void {
  const { scripts, hubspotScripts, scriptHosts = [] } = readSettings() ?? {};
  const addresses = [...Object.values({ ...scripts, ...hubspotScripts }), ...scriptHosts].filter(Boolean);
  const hosts = new Set(addresses.map((address) => new URL(address).origin));
  const html = readFileSync(page, 'utf8');
  writeFileSync(page, html.replace("script-src 'self'", ["script-src 'self'", ...hosts].join(' ')));
}

/** Builds a program, unless it was built with the same settings after the last change of its sources. */
export async function build(program: Program): Promise<void> {
  const deployment = settingsFor(program);
  const stamp = join(root, 'out', `.${program}`);
  const wanted = `${newest(sources)} ${deployment}`;
  if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== wanted) {
    const settings = ['--define', `VELMORA_DEPLOYMENT=${deployment}`];
    const code = await run(bin('ng'), ['build', program, ...settings, '--no-progress']);
    if (code !== 0) throw new Error(`The ${program} program could not be built.`);
    await joinChunks(pages[program]);
    admitScripts(pages[program]);
    writeFileSync(stamp, wanted);
  }
  // This takes a moment only, and development leaves a shell of its own there.
  if (program === 'desktop') await buildShell(deployment);
}

if (import.meta.main) {
  const programs = process.argv.slice(2) as Program[];
  for (const program of programs.length ? programs : (['web', 'desktop', 'admin'] as const)) await build(program);
}
