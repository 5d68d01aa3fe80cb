import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { homedir, tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { browser, Chromium } from './chromium.ts';

type AppPath = Parameters<Electron.App['getPath']>[0];

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

/** The program as the host sees it. */
class App
  extends EventEmitter
  implements
    Pick<
      Electron.App,
      | 'exit'
      | 'getAppPath'
      | 'getLocale'
      | 'getName'
      | 'getPath'
      | 'getVersion'
      | 'isPackaged'
      | 'isReady'
      | 'quit'
      | 'relaunch'
      | 'requestSingleInstanceLock'
      | 'setAppUserModelId'
      | 'setPath'
      | 'whenReady'
    >
{
  readonly isPackaged = false;
  private readonly folder = process.argv[1] ?? '';
  private readonly manifest = JSON.parse(readFileSync(join(this.folder, 'package.json'), 'utf8')) as {
    productName: string;
    version: string;
  };
  private readonly paths = new Map<string, string>();
  private readonly becameReady = Promise.withResolvers<void>();
  /** Two Chromium processes cannot share a profile, as two instances of the real host do. */
  private profile = 'profile';
  private isStarted = false;
  private isQuitting = false;

  get name(): string {
    return this.manifest.productName;
  }

  getName(): string {
    return this.name;
  }

  getVersion(): string {
    return this.manifest.version;
  }

  getAppPath(): string {
    return this.folder;
  }

  getLocale(): string {
    return 'en-US';
  }

  setAppUserModelId(): void {}

  setPath(name: string, path: string): void {
    this.paths.set(name, path);
  }

  getPath(name: AppPath): string {
    const set = this.paths.get(name);
    if (set) return set;
    const appData = process.env['XDG_CONFIG_HOME'] ?? join(homedir(), '.config');
    const userData = process.argv.find((argument) => argument.startsWith('--user-data-dir='))?.split('=')[1];
    switch (name) {
      case 'appData':
        return appData;
      case 'userData':
      case 'sessionData':
        return userData ?? join(appData, this.name);
      case 'logs':
        return join(this.getPath('userData'), 'logs');
      case 'temp':
        return tmpdir();
      case 'exe':
        return process.execPath;
      default:
        return join(homedir(), name);
    }
  }

  requestSingleInstanceLock(): boolean {
    const lock = join(this.getPath('userData'), 'stand-in.lock');
    mkdirSync(dirname(lock), { recursive: true });
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' });
    } catch {
      if (isRunning(Number(readFileSync(lock, 'utf8')))) {
        this.profile = `profile-${process.pid}`;
        return false;
      }
      writeFileSync(lock, String(process.pid));
    }
    process.on('exit', () => rmSync(lock, { force: true }));
    return true;
  }

  isReady(): boolean {
    return this.isStarted;
  }

  whenReady(): Promise<void> {
    return this.becameReady.promise;
  }

  /** Starts Chromium, and lets the program open its windows once it may. */
  async start(isVisible: boolean, mayBecomeReady: Promise<void>): Promise<void> {
    const chromium = new Chromium([
      ...(isVisible ? [] : ['--headless=new']),
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      '--no-startup-window',
      '--no-first-run',
      '--disable-gpu',
      '--disable-sync',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-popup-blocking',
      // The real host lets a page from a file reach every server too.
      '--disable-web-security',
      // And names that page's origin as "file://", not as "null" like any page without an origin.
      '--allow-file-access-from-files',
      `--user-data-dir=${join(this.getPath('userData'), this.profile)}`,
    ]);
    browser.chromium = chromium;
    chromium.process.on('error', (error) => {
      console.error(`Chromium cannot be started: ${error.message}`);
      process.exit(1);
    });
    chromium.on('exit', () => process.exit(1));
    await chromium.send('Target.setAutoAttach', { autoAttach: true, waitForDebuggerOnStart: true, flatten: true });
    await mayBecomeReady;
    this.isStarted = true;
    this.becameReady.resolve();
    this.emit('ready');
  }

  relaunch(): void {
    const [node = '', ...args] = [process.execPath, ...process.execArgv, ...this.command];
    process.on('exit', () => spawn(node, args, { stdio: 'inherit', detached: true }).unref());
  }

  /** What this process was started with, before the program's own view of it. */
  command: string[] = [];

  quit(): void {
    if (this.isQuitting) return;
    this.isQuitting = true;
    this.emit('before-quit');
    this.emit('will-quit');
    this.exit();
  }

  exit(code = 0): void {
    this.emit('quit', {}, code);
    if (!browser.chromium) process.exit(code);
    browser.chromium.removeAllListeners('exit').on('exit', () => process.exit(code));
    void browser.chromium.send('Browser.close');
  }
}

export const app = new App();
