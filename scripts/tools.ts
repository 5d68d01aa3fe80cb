import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';

export const root = join(import.meta.dirname, '..');

/** The path of a command that a package brought along. */
export function bin(name: string): string {
  return join(root, 'node_modules', '.bin', process.platform === 'win32' ? `${name}.cmd` : name);
}

/** Runs a command with its output shown, and resolves with its exit code. */
export function run(command: string, args: string[], env: NodeJS.ProcessEnv = {}): Promise<number> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, {
      cwd: root,
      stdio: ['ignore', 'inherit', 'inherit'],
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    });
    // Who is told to end takes along what it has started.
    const end = () => {
      child.on('exit', () => process.exit(143));
      child.kill();
    };
    process.on('SIGTERM', end);
    child.on('error', reject);
    child.on('exit', (code) => {
      process.off('SIGTERM', end);
      resolve(code ?? 1);
    });
  });
}

/** Where the local service is to answer: PORT, or its usual port. */
export function wantedPort(): number {
  const port = Number(process.env['PORT'] || 4200);
  if (Number.isInteger(port) && port > 0 && port < 65536) return port;
  console.error(`\nPORT must be a number from 1 to 65535, not "${process.env['PORT']}".\n`);
  process.exit(1);
}

export function freePort(): Promise<number> {
  return new Promise((resolve, reject) => {
    const probe = createServer();
    probe.on('error', reject);
    probe.listen(0, '127.0.0.1', () => {
      const address = probe.address();
      probe.close(() => resolve(typeof address === 'object' && address ? address.port : 0));
    });
  });
}

/** Whether no program has the port. "localhost" names two addresses, and a browser tries the newer one first. */
export async function portIsFree(port: number): Promise<boolean> {
  const codes = ['127.0.0.1', '::1'].map(
    (address) =>
      new Promise<string | undefined>((resolve) => {
        const probe = createServer();
        probe.once('error', ({ code }: NodeJS.ErrnoException) => resolve(code));
        probe.listen(port, address, () => probe.close(() => resolve(undefined)));
      }),
  );
  // Any other code tells that this machine does not have the address.
  return !(await Promise.all(codes)).some((code) => code === 'EADDRINUSE' || code === 'EACCES');
}

/** The newest change among the given files and folders. */
export function newest(paths: string[]): number {
  let latest = 0;
  for (const path of paths) {
    const stats = statSync(join(root, path), { throwIfNoEntry: false });
    if (!stats) continue;
    latest = Math.max(latest, stats.mtimeMs);
    if (stats.isDirectory()) latest = Math.max(latest, newest(readdirSync(join(root, path)).map((n) => join(path, n))));
  }
  return latest;
}

function onPath(name: string): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return folders.map((folder) => join(folder, name)).find((path) => existsSync(path));
}

/** The Chromium or Chrome to test with; on a Debian run by root it is installed when there is none. */
export function findBrowser(): string {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
  const look = () => process.env['CHROME_BIN'] ?? names.map(onPath).find((path) => path !== undefined);
  const found = look();
  if (found) return found;
  const isRoot = process.getuid?.() === 0;
  if (isRoot && existsSync('/etc/debian_version')) {
    console.log('Installing Chromium for the browser tests…');
    spawnSync('sh', ['-c', 'apt-get update -qq && apt-get install -y -qq chromium'], { stdio: 'inherit' });
    const installed = look();
    if (installed) return installed;
  }
  console.error('\nThis needs Chromium or Chrome: install one, or name its program in CHROME_BIN.\n');
  process.exit(1);
}
