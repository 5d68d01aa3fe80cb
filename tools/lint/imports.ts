// Lint rules that keep the source tree's layers apart and free of import cycles.
import { existsSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import type { Rule } from 'eslint';
import type { ImportExpression, Node, SimpleLiteral } from 'estree';

interface Place {
  program: string;
  layer: string;
  name: string;
}

const order = ['core', 'business', 'kit', 'session', 'composer', 'feature', 'start-up'];

/** The layers that are one folder each. */
const lower = ['core', 'business', 'kit', 'session', 'composer'];

/** Which layer a file belongs to; a feature is named by its folder. */
export function placeOf(file: string): Place {
  const parts = file.split('/');
  const program = parts[0] ?? '';
  if (program === 'admin') return { program: 'admin', layer: 'start-up', name: 'admin' };
  if (program !== 'client') return { program, layer: '', name: program };
  const folder = (parts.length > 2 && parts[1]) || 'start-up';
  if (lower.includes(folder)) return { program: 'client', layer: folder, name: folder };
  if (['start-up', 'showcase', 'testing'].includes(folder)) {
    return { program: 'client', layer: 'start-up', name: 'start-up' };
  }
  return { program: 'client', layer: 'feature', name: folder };
}

/** What programs on both sides of a wire load: their common words, and the rule by which both find telephone numbers. */
const shared = /^(app\/bridge|client\/core\/text\/phone-numbers-in)(\.ts)?$/;

/** What is wrong with one file importing another, or nothing. Paths are relative to the project's root. */
export function layerError(from: string, to: string, typeOnly: boolean): string | undefined {
  const source = placeOf(from);
  const target = placeOf(to);
  if (shared.test(to)) return undefined;
  if (source.program !== target.program) {
    if (source.program === 'admin' && target.program === 'client') {
      const isInner = target.layer === 'feature' && !/\/index(\.ts)?$/.test(to);
      return isInner ? `of "${target.name}" only its index may be imported` : undefined;
    }
    if (source.program === 'service' && ['client', 'admin'].includes(target.program)) {
      return typeOnly ? undefined : `the service takes only types from the ${target.program}`;
    }
    if (['scripts', 'e2e', 'tools'].includes(source.program) && target.program !== 'client') return undefined;
    return `${source.program} may not import from ${target.program}`;
  }
  if (source.program !== 'client') return undefined;
  // What specs share may stand in for any layer, and no program holds it.
  if (to.startsWith('client/testing/')) {
    return /\.spec\.ts$|^client\/testing\//.test(from) ? undefined : 'only specs may import what is made for them';
  }
  if (order.indexOf(target.layer) > order.indexOf(source.layer)) {
    return `${source.name} lies below ${target.name} and may not import from it`;
  }
  const isIndex = /\/index(\.ts)?$/.test(to);
  if (source.layer === 'feature' && source.name === target.name && isIndex && !/\/index\.ts$/.test(from)) {
    return 'inside a feature import the file itself, not the index';
  }
  if (source.layer === 'feature' && target.layer === 'feature' && source.name !== target.name && !isIndex) {
    return `of "${target.name}" only its index may be imported`;
  }
  return undefined;
}

function resolveFrom(root: string, file: string, specifier: string): string | undefined {
  let base: string;
  if (specifier.startsWith('@client/')) base = join(root, 'client', specifier.slice(8));
  else if (specifier.startsWith('.')) base = join(dirname(file), specifier);
  else return undefined;
  const found = [base, `${base}.ts`, join(base, 'index.ts')].find((path) =>
    statSync(path, { throwIfNoEntry: false })?.isFile(),
  );
  return found ?? base;
}

const graph = new Map<string, { changed: number; files: string[] }>();

/** The files whose code a file needs when it is loaded; imports of types alone do not count. */
function needed(root: string, file: string): string[] {
  const changed = statSync(file).mtimeMs;
  const known = graph.get(file);
  if (known?.changed === changed) return known.files;
  const text = readFileSync(file, 'utf8');
  const files: string[] = [];
  for (const match of text.matchAll(/^(?:import|export)\s(?!type\s)(?:[^'";]*?\sfrom\s)?\s*'([^']+)'/gm)) {
    const path = resolveFrom(root, file, match[1] ?? '');
    if (path?.endsWith('.ts') && existsSync(path)) files.push(path);
  }
  graph.set(file, { changed, files });
  return files;
}

/** The way on which a file leads back to the given one, or nothing. */
export function findCycle(root: string, start: string, first: string): string[] | undefined {
  const seen = new Set<string>();
  const walk = (file: string, path: string[]): string[] | undefined => {
    if (file === start) return path;
    if (seen.has(file)) return undefined;
    seen.add(file);
    for (const next of needed(root, file)) {
      const found = walk(next, [...path, next]);
      if (found) return found;
    }
    return undefined;
  };
  return walk(first, [start, first]);
}

const slashes = (root: string, path: string) => relative(root, path).split(sep).join('/');

type Check = (source: SimpleLiteral, typeOnly: boolean) => void;

function forEachImport(check: Check): Rule.RuleListener {
  const visit = (node: Node, kind?: string) => {
    const source = (node as { source?: SimpleLiteral | null }).source;
    if (typeof source?.value === 'string') check(source, kind === 'type');
  };
  return {
    ImportDeclaration: (node) => visit(node, (node as { importKind?: string }).importKind),
    ExportAllDeclaration: (node) => visit(node, (node as { exportKind?: string }).exportKind),
    ExportNamedDeclaration: (node) => visit(node, (node as { exportKind?: string }).exportKind),
    // A module that is loaded later is no part of a cycle.
    ImportExpression: (node: ImportExpression) => visit(node, 'type'),
  };
}

const layers: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create: (context) =>
    forEachImport((source, typeOnly) => {
      const target = resolveFrom(context.cwd, context.filename, String(source.value));
      if (!target || !/\.ts$|\/[^.]+$/.test(target)) return;
      const error = layerError(slashes(context.cwd, context.filename), slashes(context.cwd, target), typeOnly);
      if (error) context.report({ node: source, message: `Layers: ${error}.` });
    }),
};

const noCycle: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create: (context) =>
    forEachImport((source, typeOnly) => {
      const target = typeOnly ? undefined : resolveFrom(context.cwd, context.filename, String(source.value));
      if (!target?.endsWith('.ts')) return;
      const way = findCycle(context.cwd, context.filename, target);
      if (!way) return;
      const names = way.map((path) => slashes(context.cwd, path)).join(' → ');
      context.report({ node: source, message: `Import cycle: ${names}` });
    }),
};

export default { rules: { layers, 'no-cycle': noCycle } };
