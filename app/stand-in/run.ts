#!/usr/bin/env node
// Takes the place of the `electron` command: run.ts [switches] FOLDER [arguments]
import { readFileSync } from 'node:fs';
import inspector from 'node:inspector';
import { registerHooks } from 'node:module';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';

const command = process.argv.slice(1);
const args = command.slice(1);
const first = args.findIndex((argument) => !argument.startsWith('-'));
const isUnderTest = args.slice(0, first).some((argument) => argument.startsWith('--inspect'));
const folder = resolve(args[first] ?? '');
const { main } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8')) as { main: string };
process.argv = [process.execPath, folder, ...args.slice(first + 1)];

const electron = new URL('./electron.ts', import.meta.url).href;
registerHooks({
  resolve: (specifier, context, next) =>
    specifier === 'electron'
      ? { url: electron, format: 'module-typescript', shortCircuit: true }
      : next(specifier, context),
});

let mayBecomeReady = Promise.resolve();
if (isUnderTest) {
  // The test driver attaches first and then lets the program become ready.
  const gate = Promise.withResolvers<void>();
  Object.assign(globalThis, { __playwright_run: () => gate.resolve() });
  mayBecomeReady = gate.promise;
  inspector.open(0, '127.0.0.1');
}
const hasDisplay = process.platform !== 'linux' || Boolean(process.env['DISPLAY'] ?? process.env['WAYLAND_DISPLAY']);

const { app } = await import('./app.ts');
app.command = command;
await import(pathToFileURL(join(folder, main)).href);
await app.start(hasDisplay && !isUnderTest, mayBecomeReady);
