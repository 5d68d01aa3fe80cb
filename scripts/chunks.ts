import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { CodeSplittingGroup } from 'rolldown';
import { rolldown } from 'rolldown';

/** Each file holds all that its modules need and that no file before it has. */
const groups: CodeSplittingGroup[] = [
  { name: 'main', tags: ['$initial'] },
  { name: 'client', test: /[\\/]web-client-[^\\/]+$/ },
  { name: 'portal', test: /[\\/](portal|portal-layout|queue-page-module)-[^\\/]+$/ },
  { name: 'thread', test: /[\\/]thread-[^\\/]+$/ },
];

/**
 * Puts what the first pages need into a file each: the compiler leaves some 60 small ones, since each piece that two
 * features share becomes one of its own. The page asks for the client's file while its entry is still on the way.
 */
export async function joinChunks(page: string): Promise<void> {
  const folder = dirname(page);
  const html = readFileSync(page, 'utf8');
  const entry = /src="(main-[^"]+)"/.exec(html)?.[1];
  if (!entry) throw new Error(`${page} has no entry.`);
  const bundle = await rolldown({ input: join(folder, entry), preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    codeSplitting: { groups },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    minify: true,
  });
  await bundle.close();
  const chunks = output.filter((chunk) => chunk.type === 'chunk');
  for (const file of readdirSync(folder)) if (file.endsWith('.js')) rmSync(join(folder, file));
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);

  const client = chunks.find(({ name }) => name === 'client');
  const preload = client ? `<link rel="modulepreload" href="${client.fileName}">` : '';
  const main = chunks.find(({ isEntry }) => isEntry)!.fileName;
  writeFileSync(page, html.replace(entry, main).replace('</head>', `${preload}</head>`));
}
