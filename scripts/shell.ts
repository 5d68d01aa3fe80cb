import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BuildOptions } from 'esbuild';
import { build, context } from 'esbuild';
import { root } from './tools.ts';

const out = join(root, 'out');

/** The shell's two scripts. Every package is compiled in, only the host's own module is left to the host. */
function bundles(deployment: string): BuildOptions[] {
  const options: BuildOptions = {
    outdir: out,
    bundle: true,
    platform: 'node',
    target: 'node24',
    external: ['electron'],
    define: { VELMORA_DEPLOYMENT: deployment },
    logLevel: 'warning',
  };
  return [
    {
      ...options,
      entryPoints: { preload: join(root, 'app/preload.ts') },
      format: 'cjs',
      outExtension: { '.js': '.cjs' },
    },
    {
      ...options,
      entryPoints: { main: join(root, 'app/main/index.ts') },
      format: 'esm',
      // Packages of the older kind ask for Node's modules at run time.
      banner: { js: "import { createRequire } from 'node:module'; const require = createRequire(import.meta.url);" },
    },
  ];
}

/** What the host reads of the program, which needs none of the packages that the whole project names. */
function writeManifest(): void {
  const { name, version, description } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  const manifest = { name, productName: 'Velmora', version, description, type: 'module', main: 'main.js' };
  mkdirSync(out, { recursive: true });
  writeFileSync(join(out, 'package.json'), JSON.stringify(manifest));
}

/** The licences of the packages that were compiled in: most of them ask to go along with the program. */
function writeLicenses(inputs: string[]): void {
  const folders = inputs.flatMap((input) => /^.*node_modules\/(?:@[^/]+\/)?[^/]+/.exec(input)?.[0] ?? []);
  const texts = [...new Set(folders)].sort().map((folder) => {
    const { name, license } = JSON.parse(readFileSync(join(root, folder, 'package.json'), 'utf8'));
    const file = readdirSync(join(root, folder)).find((each) => /^licen[cs]e/i.test(each));
    const text = file ? readFileSync(join(root, folder, file), 'utf8') : '';
    return `Package: ${name}\nLicense: ${license}\n\n${text.trim()}\n`;
  });
  writeFileSync(join(out, 'licenses.txt'), texts.join(`\n${'-'.repeat(80)}\n`));
}

/** Builds the desktop shell beside its page. */
export async function buildShell(deployment: string): Promise<void> {
  const inputs: string[] = [];
  for (const bundle of bundles(deployment)) {
    const { metafile } = await build({ ...bundle, absWorkingDir: root, metafile: true });
    inputs.push(...Object.keys(metafile.inputs));
  }
  writeManifest();
  writeLicenses(inputs);
}

/** Builds the shell anew each time that it changes; a shell that serves development then restarts itself. */
export async function watchShell(): Promise<void> {
  for (const bundle of bundles('undefined')) await (await context(bundle)).watch();
  writeManifest();
}
