// Entry of every npm script. Plain JavaScript that any Node from version 20 on understands: it installs what is
// missing and hands over to the Node that the project brings along, which runs TypeScript directly.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { setInterval } from 'node:timers';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const marker = join(root, 'node_modules', '.velmora-installed');
const [command = 'start', ...args] = process.argv.slice(2);
const parent = process.ppid;

function fail(text) {
  console.error(`\n${text}\n`);
  process.exit(1);
}

function lockHash() {
  return createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
}

function npm(...args) {
  return spawnSync(process.platform === 'win32' ? 'npm.cmd' : 'npm', args, {
    cwd: root,
    encoding: 'utf8',
    stdio: ['ignore', 'inherit', 'pipe'],
    shell: process.platform === 'win32',
  });
}

function install() {
  const wanted = lockHash();
  if (existsSync(marker) && readFileSync(marker, 'utf8') === wanted) return;
  console.log('Installing packages…');
  const unreachable = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|E\w*TIMEDOUT|ENETUNREACH|EHOSTUNREACH/;
  // Asked first, since npm would try every package for minutes; what it keeps from earlier installs may be enough.
  const isOffline = unreachable.test(
    npm('ping', '--loglevel=error', '--fetch-retries=0', '--fetch-timeout=15000').stderr,
  );
  const { status, stderr } = npm('ci', '--loglevel=error', ...(isOffline ? ['--offline'] : []));
  if (status !== 0) {
    if (isOffline || unreachable.test(stderr)) {
      fail('The packages could not be downloaded: the network or the npm registry cannot be reached.');
    }
    fail(`The packages could not be installed.\n${stderr}`);
  }
  mkdirSync(dirname(marker), { recursive: true });
  writeFileSync(marker, wanted);
}

/** The Node that came with the packages, or else the one that runs this, if it is recent enough. */
function findNode() {
  const bundled = join(root, 'node_modules', 'node', 'bin', process.platform === 'win32' ? 'node.exe' : 'node');
  return [bundled, process.execPath].find((node) => {
    const version = spawnSync(node, ['--version'], { encoding: 'utf8' }).stdout ?? '';
    const [major = 0, minor = 0] = version.replace('v', '').split('.').map(Number);
    return major > 24 || (major === 24 && minor >= 15);
  });
}

function projectNode() {
  const found = findNode();
  if (found) return found;
  // It comes by an install script, which npm may have been told to leave out then, but not now.
  npm('rebuild', 'node', '--silent');
  return (
    findNode() ??
    fail(
      `Velmora needs Node 24.15 or later to run, and this is ${process.version}. ` +
        'Install it from nodejs.org, or let npm run install scripts, which bring it along.',
    )
  );
}

if (Number(process.versions.node.split('.')[0]) < 20) {
  fail(`Velmora needs Node 20 or later to install itself; this is ${process.version}.`);
}
install();
const node = projectNode();
const path = `${dirname(node)}${process.platform === 'win32' ? ';' : ':'}${process.env.PATH ?? ''}`;
const child = spawn(node, [join(root, 'scripts', `${command}.ts`), ...args], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PATH: path, NG_CLI_ANALYTICS: 'false', NODE_NO_WARNINGS: '1' },
});
for (const signal of /** @type {const} */ (['SIGINT', 'SIGTERM'])) process.on(signal, () => child.kill(signal));
// When npm is told to end, it ends the shell between itself and this program, and no more.
const isLeft = () => Boolean(process.env.npm_lifecycle_event) && process.ppid !== parent;
setInterval(() => isLeft() && child.kill(), 500).unref();
child.on('exit', (code, signal) => process.exit(signal ? 130 : (code ?? 1)));
