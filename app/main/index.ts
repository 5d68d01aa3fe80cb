import { watch } from 'node:fs';
import { app } from 'electron';
import contextMenu from 'electron-context-menu';
import log from 'electron-log/main';
import updater from 'electron-updater';
import { launch } from './launch.ts';
import { limitPermissions } from './limits.ts';
import { main, sendStatusToWindow, sendToPage } from './main-window.ts';
import { hasUpdates } from './settings.ts';
import { registerPushAfterSleep } from './sleep-detector.ts';
import { followUpdater } from './updater.ts';
import { createWindow } from './window.ts';

contextMenu({ showSaveImage: true, showCopyImage: true, showCopyImageAddress: true, showSaveLinkAs: true });
limitPermissions();

const { serve, menu, devtools } = launch;
const { autoUpdater } = updater;
autoUpdater.logger = log;
log.transports.file.level = 'info';
log.info(`App starting serve=${serve}, menu=${menu}, devtools=${devtools}`);
followUpdater(autoUpdater, log, sendStatusToWindow);

function openWindow(): void {
  if (!main.window) createWindow();
}

app.on('ready', () => {
  setTimeout(openWindow, 400);
  setTimeout(() => {
    // A failed check has been told by the updater's event.
    if (hasUpdates) autoUpdater.checkForUpdatesAndNotify().catch((error) => log.warn(error));
    registerPushAfterSleep(() => {
      sendToPage('registerPushAfterSleep');
      log.info('registerPushAfterSleep after sleep');
    });
  }, 500);
  // A click on the dock icon; the first start counts as one too.
  app.on('activate', openWindow);
});
app.on('window-all-closed', () => {
  if (process.platform !== 'darwin') app.quit();
});

if (serve) {
  const watcher = watch(import.meta.dirname, (_event, name) => {
    if (name !== 'main.js' && name !== 'preload.cjs') return;
    // One change is told several times, and each call would start a program of its own.
    watcher.close();
    app.relaunch();
    app.exit();
  });
}
