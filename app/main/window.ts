import { existsSync } from 'node:fs';
import { dirname, isAbsolute, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Session, WebContents } from 'electron';
import { app, BrowserWindow, screen } from 'electron';
import log from 'electron-log/main';
import updater from 'electron-updater';
import { localServiceSwitch } from '../bridge.ts';
import { setupPush } from '../push-setup.ts';
import { registerChannels } from './channels.ts';
import { launch } from './launch.ts';
import { main, sendToPage } from './main-window.ts';
import { openOutside } from './outside.ts';
import { localService } from './settings.ts';

const folder = import.meta.dirname;
const repushDelay = 10_000;

const isWindows = () => process.platform === 'win32';
const withoutFragment = (address: string) => address.split('#')[0];

function report(error: unknown): void {
  log.error('The page could not be loaded.', error);
}

/** Everything but the client's own page belongs in the browser: whatever the window loads can reach the shell. */
function keepPage(page: WebContents): void {
  page.setWindowOpenHandler(({ url }) => {
    openOutside(url);
    return { action: 'deny' };
  });
  page.on('will-navigate', (event) => {
    if (withoutFragment(event.url) === withoutFragment(page.getURL())) return;
    event.preventDefault();
    openOutside(event.url);
  });
}

function isInside(folder: string, address: string): boolean {
  try {
    const path = relative(folder, fileURLToPath(address));
    return !path.startsWith('..') && !isAbsolute(path);
  } catch {
    // Addresses that name no path, or one on another machine.
    return false;
  }
}

/** The page is a file itself, and the host lets such pages read all files of the machine. */
function keepFiles(session: Session, folder: string): void {
  session.webRequest.onBeforeRequest({ urls: ['file:///*'] }, ({ url }, answer) => {
    answer({ cancel: !isInside(folder, url) });
  });
}

function loadPage(window: BrowserWindow): void {
  if (launch.serve) {
    window.webContents.openDevTools();
    window.loadURL('http://localhost:3000').catch(report);
    return;
  }
  if (!launch.menu) {
    window.removeMenu();
    window.setMenuBarVisibility(false);
  }
  if (launch.devtools) window.webContents.openDevTools();
  keepPage(window.webContents);
  const localBuild = join(folder, '../dist/VelmoraEL/index-el.html');
  const page = existsSync(localBuild) ? localBuild : join(folder, 'VelmoraEL/index-el.html');
  keepFiles(window.webContents.session, dirname(page));
  window.loadFile(page).catch(report);
  if (launch.repush) setTimeout(() => sendToPage('registerPushAfterSleep'), repushDelay);
}

export function createWindow(): BrowserWindow {
  const { width, height } = screen.getPrimaryDisplay().workArea;
  const window = new BrowserWindow({
    x: 0,
    y: 0,
    width,
    height,
    webPreferences: {
      preload: join(folder, 'preload.cjs'),
      // PDF documents are shown by a plugin.
      plugins: true,
      allowRunningInsecureContent: launch.serve,
      ...(launch.partition ? { partition: launch.partition } : {}),
      ...(localService ? { additionalArguments: [localServiceSwitch + localService] } : {}),
    },
  });
  main.window = window;
  window.once('closed', () => (main.window = undefined));
  // Windows shows the notifications of programs whose id their installer gave to a shortcut; see builder.json.
  if (isWindows()) app.setAppUserModelId('Velmora');
  setupPush(window.webContents, log);
  registerChannels(window.webContents);
  loadPage(window);
  log.info(`Auto updater. autoDownload: ${updater.autoUpdater.autoDownload}`);
  return window;
}
