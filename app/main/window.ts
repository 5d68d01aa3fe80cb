import { existsSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { app, BrowserWindow, screen } from 'electron';
import log from 'electron-log/main';
import updater from 'electron-updater';
import { localServiceSwitch } from '../bridge.ts';
import { setupPush } from '../push-setup.ts';
import { registerChannels } from './channels.ts';
import { launch } from './launch.ts';
import { keepFiles, keepPage } from './limits.ts';
import { main, sendToPage } from './main-window.ts';
import { localService } from './settings.ts';

const folder = import.meta.dirname;
const repushDelay = 10_000;

const isWindows = () => process.platform === 'win32';

function report(error: unknown): void {
  log.error('The page could not be loaded.', error);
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
