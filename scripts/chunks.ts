import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { CodeSplittingGroup } from 'rolldown';
import { rolldown } from 'rolldown';

/** Only the file with Angular itself writes this attribute. */
const holdsAngular = (file: string) => readFileSync(file, 'utf8').includes('ng-version');

/** Each file holds all that its modules need and that no file before it has. */
const groups: CodeSplittingGroup[] = [
  { name: 'main', tags: ['$initial'] },
  // Browsers compile files side by side, and the client is the largest.
  { name: 'angular', test: holdsAngular },
  { name: 'client', test: /[\\/]web-client-[^\\/]+$/ },
  { name: 'portal', test: /[\\/](portal-routes|queue-page-module)-[^\\/]+$/ },
  { name: 'thread', test: /[\\/]thread-[^\\/]+$/ },
];

/**
 * Has the browser compile a whole file while it loads, beside the page, which then need not wait for its functions one
 * by one. The client's own file is not among them: the page waits for it first, and it would come later.
 */
const wholeHint = '//# allFunctionsCalledOnLoad\n';
const compiledWhole = ['angular', 'portal', 'thread'];

/** The texts' fonts: without them all texts would be laid out twice. */
const fonts = /^lato-latin-(400|700)-/;

/**
 * Puts what the first pages need into a file each: the compiler leaves some 60 small ones, since each piece that two
 * features share becomes one of its own. The page asks for the client's files while its entry is still on the way.
 */
export async function joinChunks(page: string): Promise<void> {
  const folder = dirname(page);
  const html = readFileSync(page, 'utf8');
  const entry = /src="(main-[^"]+)"/.exec(html)?.[1];
  if (!entry) throw new Error(`${page} has no entry.`);
  const bundle = await rolldown({
    input: join(folder, entry),
    preserveEntrySignatures: 'allow-extension',
    // The queue, which most users open first, shares a file with what imports it late.
    checks: { ineffectiveDynamicImport: false },
  });
  const { output } = await bundle.generate({
    codeSplitting: { groups },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    minify: true,
  });
  await bundle.close();
  const chunks = output.filter((chunk) => chunk.type === 'chunk');
  for (const file of readdirSync(folder)) if (file.endsWith('.js')) rmSync(join(folder, file));
  for (const { fileName, name, code } of chunks) {
    writeFileSync(join(folder, fileName), (compiledWhole.includes(name) ? wholeHint : '') + code);
  }

  const preloads = [
    ...chunks
      .filter(({ name }) => name === 'angular' || name === 'client')
      .map(({ fileName }) => `<link rel="modulepreload" href="${fileName}">`),
    ...readdirSync(join(folder, 'media'))
      .filter((file) => fonts.test(file))
      .map((file) => `<link rel="preload" as="font" type="font/woff2" crossorigin href="media/${file}">`),
  ];
  const main = chunks.find(({ isEntry }) => isEntry)!.fileName;
  writeFileSync(page, html.replace(entry, main).replace('</head>', `${preloads.join('')}</head>`));
}
