// Opens the desktop program. What follows "npm run desktop --" is passed on to it.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { startService } from '../service/main.ts';
import { build } from './build.ts';
import { findBrowser, portIsFree, root, wantedPort } from './tools.ts';

const switches = process.argv.slice(2);

function fail(text: string): never {
  console.error(`\n${text}\n`);
  process.exit(1);
}

/** Whether the local service answers there already, such as that of `npm start`. */
async function isService(address: string): Promise<boolean> {
  const answer = await fetch(`${address}/webservices/user/permissions`).catch(() => undefined);
  return answer?.status === 401;
}

/** The address of a running local service, else of a new one. */
async function findService(): Promise<string> {
  const port = wantedPort();
  const address = `http://localhost:${port}`;
  if (await portIsFree(port)) return (await startService({ port })).address;
  if (!(await isService(address)))
    fail(`Port ${port} is taken by another program. Choose another: PORT=4300 npm run desktop`);
  console.log(`\nThe program uses the service that runs at ${address}.`);
  return address;
}

/** Electron's own program, which is downloaded when it is first needed; none where that fails. */
function findElectron(): string | undefined {
  const folder = join(root, 'node_modules/electron');
  if (!existsSync(join(folder, 'path.txt'))) console.log('\nDownloading Electron…');
  const { status } = spawnSync(process.execPath, [join(folder, 'install.js')], {
    stdio: ['ignore', 'inherit', 'ignore'],
  });
  return status === 0 ? join(folder, 'dist', readFileSync(join(folder, 'path.txt'), 'utf8')) : undefined;
}

const isServed = switches.includes('--serve');
if (isServed && (await portIsFree(3000))) fail('First start the development server: npm run dev desktop');
// The development server has built the shell, and serves the page.
if (!isServed) await build('desktop');

const hasDisplay = process.platform !== 'linux' || process.env['DISPLAY'] || process.env['WAYLAND_DISPLAY'];
const electron = hasDisplay ? findElectron() : undefined;
const service = isServed ? '' : await findService();
if (electron) console.log('The program runs in Electron.');
else if (hasDisplay) console.log('Electron is not to be had here, so its stand-in runs the program in Chromium.');
else console.log('There is no display here, so a stand-in for Electron runs the program where nobody sees it.');

// Electron refuses to run in its sandbox as root.
const sandbox = process.getuid?.() === 0 ? ['--no-sandbox'] : [];
const [command, ...host] = electron ? [electron, ...sandbox] : [process.execPath, join(root, 'app/stand-in/run.ts')];
const program = spawn(command, [...host, join(root, 'out'), ...switches], {
  stdio: 'inherit',
  env: { ...process.env, VELMORA_SERVICE: service, ...(electron ? {} : { CHROME_BIN: findBrowser() }) },
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => program.kill(signal));
program.on('exit', (code) => process.exit(code ?? 0));
