import { EventEmitter } from 'node:events';
import { pathToFileURL } from 'node:url';
import { app } from './app.ts';
import { WebContents } from './web-contents.ts';

/** A window of Chromium. */
export class BrowserWindow
  extends EventEmitter
  implements
    Pick<
      Electron.BrowserWindow,
      | 'close'
      | 'isDestroyed'
      | 'isMinimized'
      | 'loadFile'
      | 'loadURL'
      | 'removeMenu'
      | 'restore'
      | 'setMenuBarVisibility'
      | 'show'
    >
{
  private static readonly all = new Set<BrowserWindow>();

  static getAllWindows(): BrowserWindow[] {
    return [...BrowserWindow.all];
  }

  static fromWebContents(webContents: unknown): BrowserWindow | null {
    return BrowserWindow.getAllWindows().find((each) => each.webContents === webContents) ?? null;
  }

  readonly webContents: WebContents;

  constructor(options: Electron.BrowserWindowConstructorOptions) {
    super();
    if (!app.isReady()) throw new Error('Cannot create BrowserWindow before app is ready');
    this.webContents = new WebContents(options);
    this.webContents.once('did-finish-load', () => this.emit('ready-to-show'));
    this.webContents.once('destroyed', () => {
      BrowserWindow.all.delete(this);
      this.emit('closed');
      if (BrowserWindow.all.size === 0 && !app.emit('window-all-closed')) app.quit();
    });
    BrowserWindow.all.add(this);
    app.emit('browser-window-created', {}, this);
  }

  loadURL(url: string): Promise<void> {
    return this.webContents.load(url);
  }

  loadFile(path: string): Promise<void> {
    return this.webContents.load(pathToFileURL(path).href);
  }

  close(): void {
    this.webContents.close();
  }

  isDestroyed(): boolean {
    return this.webContents.isDestroyed();
  }

  isMinimized(): boolean {
    return false;
  }

  restore(): void {}

  show(): void {}

  removeMenu(): void {}

  setMenuBarVisibility(): void {}
}
