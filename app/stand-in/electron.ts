// What `import … from 'electron'` gives a program that runs in the stand-in: as much as the shell and its packages use.
import { EventEmitter } from 'node:events';
import http from 'node:http';
import https from 'node:https';
import { dirname } from 'node:path';
import { app } from './app.ts';
import { BrowserWindow } from './browser-window.ts';
import { IpcMain } from './ipc.ts';
import { WebContents } from './web-contents.ts';

Object.assign(process, { type: 'browser', resourcesPath: dirname(process.execPath) });

const ipcMain = new IpcMain();

class Notification extends EventEmitter implements Pick<Electron.Notification, 'body' | 'show' | 'silent' | 'title'> {
  readonly title: string;
  readonly body: string;
  readonly silent: boolean;

  constructor({ title = '', body = '', silent = false }: Electron.NotificationConstructorOptions) {
    super();
    this.title = title;
    this.body = body;
    this.silent = silent;
  }

  show(): void {
    console.log(`Notification: ${this.title}: ${this.body}`);
  }
}

const shell = {
  openExternal: async (url: string) => console.log(`For the system browser: ${url}`),
} satisfies Partial<Electron.Shell>;

const dialog = {
  showErrorBox: (title: string, content: string) => console.error(`${title}: ${content}`),
} satisfies Partial<Electron.Dialog>;

const screen = {
  getPrimaryDisplay: () => ({ workArea: { x: 0, y: 0, width: 1440, height: 900 } }),
};

/** Stands for the system's keyring: what it gives cannot be read by accident, and is no protection. */
const safeStorage = {
  getSelectedStorageBackend: () => 'gnome_libsecret' as const,
  isAsyncEncryptionAvailable: async () => true,
  encryptStringAsync: async (text: string) => Buffer.from(Buffer.from(text).toString('base64')),
  decryptStringAsync: async (secret: Buffer) => ({
    result: Buffer.from(secret.toString(), 'base64').toString(),
    shouldReEncrypt: false,
  }),
} satisfies Partial<Electron.SafeStorage>;

const net = {
  request: (options: https.RequestOptions) => (options.protocol === 'http:' ? http : https).request(options),
};

const autoUpdater = new EventEmitter();

const electron = {
  app,
  autoUpdater,
  BrowserWindow,
  dialog,
  ipcMain,
  net,
  Notification,
  safeStorage,
  screen,
  shell,
  webContents: WebContents,
};

export { app, autoUpdater, BrowserWindow, dialog, ipcMain, net, Notification, safeStorage, screen, shell };
export { WebContents as webContents };
export { electron as default, electron as 'module.exports' };
