import { EventEmitter } from 'node:events';
import { readFileSync } from 'node:fs';
import { app } from './app.ts';
import { running } from './chromium.ts';
import { IpcMain } from './ipc.ts';
import { hostPreload } from './preload-host.ts';

type WindowOpenHandler = Parameters<Electron.WebContents['setWindowOpenHandler']>[0];

type PermissionHandler = Parameters<Electron.Session['setPermissionRequestHandler']>[0];

type RequestListener = Parameters<Electron.WebRequest['onBeforeRequest']>[0];

/** What Chromium tells of a request that it holds back. */
interface HeldRequest {
  requestId: string;
  frameId: string;
  resourceType: string;
  redirectedRequestId?: string;
  request: { url: string; urlFragment?: string };
}

const ignore = () => undefined;

/** Channels carry what can be cloned; errors arrive with their message. */
function written(value: unknown): string {
  return JSON.stringify(structuredClone(value), (_key, member) =>
    member instanceof Error ? { name: member.name, message: member.message } : member,
  );
}

/** One page of Chromium, with a preload script when the window asks for one. */
export class WebContents
  extends EventEmitter
  implements
    Pick<
      Electron.WebContents,
      | 'close'
      | 'getURL'
      | 'id'
      | 'isDestroyed'
      | 'isLoadingMainFrame'
      | 'openDevTools'
      | 'send'
      | 'setWindowOpenHandler'
    >
{
  private static readonly all: WebContents[] = [];

  static fromDevToolsTargetId(targetId: string): WebContents | undefined {
    return WebContents.all.find((each) => each.targetId === targetId);
  }

  readonly id = WebContents.all.push(this);
  readonly ipc = new IpcMain();
  /** Each page has its own here, which asks about files and about addresses for other programs. */
  readonly session = {
    setPermissionRequestHandler: (handler: PermissionHandler) => (this.permissionHandler = handler),
    // Chromium's answers to what pages look up cannot be changed from here.
    setPermissionCheckHandler: ignore,
    webRequest: { onBeforeRequest: (_files: object, listener: RequestListener) => (this.fileListener = listener) },
  };
  private permissionHandler: PermissionHandler = null;
  private fileListener: RequestListener = null;
  private readonly options: Electron.BrowserWindowConstructorOptions;
  private readonly page: Promise<string>;
  private targetId = '';
  private url = '';
  /** The address that the shell itself is loading, which is no navigation of the page. */
  private loading = '';
  private isLoaded = false;
  private isGone = false;
  private windowOpenHandler: WindowOpenHandler = () => ({ action: 'allow' });

  constructor(options: Electron.BrowserWindowConstructorOptions) {
    super();
    this.options = options;
    app.emit('web-contents-created', {}, this);
    this.page = this.open();
  }

  async load(url: string): Promise<void> {
    const page = await this.page;
    const loaded = new Promise<void>((resolve) => this.once('did-finish-load', resolve));
    this.loading = url;
    const { errorText } = await running().send('Page.navigate', { url }, page);
    if (errorText) {
      const code = String(errorText).replace('net::', '');
      throw Object.assign(new Error(`${code} loading '${url}'`), { code });
    }
    await loaded;
  }

  send(channel: string, ...args: unknown[]): void {
    if (this.isGone) throw new TypeError('Object has been destroyed');
    this.deliver({ channel, args });
  }

  setWindowOpenHandler(handler: WindowOpenHandler): void {
    this.windowOpenHandler = handler;
    // A refused window is none for the page, though Chromium opens it for a moment.
    void this.runFirst('const open = window.open; window.open = (...args) => { open(...args); return null; };');
  }

  getURL(): string {
    return this.url;
  }

  isDestroyed(): boolean {
    return this.isGone;
  }

  isLoadingMainFrame(): boolean {
    return !this.isLoaded;
  }

  openDevTools(): void {
    this.emit('devtools-opened');
  }

  close(): void {
    void this.page.then(() => running().send('Target.closeTarget', { targetId: this.targetId })).catch(ignore);
  }

  private async open(): Promise<string> {
    const chromium = running();
    const { x, y, width = 800, height = 600, webPreferences = {} } = this.options;
    // A partition lasts as long as the process.
    const { browserContextId } = webPreferences.partition ? await chromium.send('Target.createBrowserContext') : {};
    const place = { left: x, top: y, width, height, newWindow: true };
    const { targetId } = await chromium.send('Target.createTarget', { url: 'about:blank', browserContextId, ...place });
    this.targetId = targetId;
    const page = await chromium.sessionOf(targetId);
    this.listen(page);
    const send = (method: string, params?: object) => chromium.send(method, params, page);
    await send('Page.enable');
    await send('Runtime.enable');
    await send('Fetch.enable', {
      patterns: [{ urlPattern: 'http*', resourceType: 'Document' }, { urlPattern: 'file:*' }],
    });
    if (webPreferences.preload) {
      await send('Runtime.addBinding', { name: 'standInHost' });
      await send('Page.addScriptToEvaluateOnNewDocument', { source: this.preloadSource(webPreferences) });
    }
    await send('Runtime.runIfWaitingForDebugger');
    return page;
  }

  private preloadSource({ preload = '', additionalArguments = [] }: Electron.WebPreferences): string {
    const pageProcess = JSON.stringify({ type: 'renderer', argv: additionalArguments });
    return `if (window === top) {
      const host = standInHost;
      standInHost = (${hostPreload})((text) => host(text), ${pageProcess}, (require, process) => {
        ${readFileSync(preload, 'utf8')}
      });
    }`;
  }

  private listen(page: string): void {
    const events = running().events(page);
    events.on('Page.frameNavigated', ({ frame }) => {
      if (!frame.parentId) this.url = frame.url + (frame.urlFragment ?? '');
    });
    events.on('Page.navigatedWithinDocument', ({ frameId, url }) => {
      if (frameId === this.targetId) this.url = url;
    });
    events.on('Page.loadEventFired', () => {
      if (this.url === 'about:blank') return;
      this.isLoaded = true;
      this.emit('did-finish-load');
    });
    events.on('Runtime.bindingCalled', ({ payload }) => void this.receive(JSON.parse(payload)));
    events.on('Fetch.requestPaused', (held: HeldRequest) => this.decide(page, held));
    events.on('Page.frameRequestedNavigation', ({ frameId, url }) => this.leave(frameId, url));

    const chromium = running();
    let asked = '';
    events.on('Page.windowOpen', ({ url }) => (asked = url));
    const attached = ({ sessionId, targetInfo }: { sessionId: string; targetInfo: Record<string, string> }) => {
      if (targetInfo['openerId'] === this.targetId) this.popupOpened(asked, targetInfo['targetId'] ?? '', sessionId);
    };
    const detached = ({ targetId }: { targetId: string }) => {
      if (targetId !== this.targetId) return;
      chromium.off('Target.attachedToTarget', attached).off('Target.detachedFromTarget', detached);
      this.isGone = true;
      this.emit('destroyed');
    };
    chromium.on('Target.attachedToTarget', attached).on('Target.detachedFromTarget', detached);
  }

  private async receive({ channel, args, request }: { channel: string; args: unknown[]; request?: number }) {
    const event = { sender: this } as unknown as Electron.IpcMainInvokeEvent;
    if (!request) {
      this.ipc.emit(channel, event, ...args);
      return;
    }
    try {
      this.deliver({ channel, request, args: [await this.ipc.answer(channel, event, args)] });
    } catch (error) {
      this.deliver({ channel, request, args: [], error: String(error) });
    }
  }

  private deliver(message: object): void {
    const expression = `standInHost(${written(message)})`;
    // The page may have been left meanwhile.
    void this.page.then((page) => running().send('Runtime.evaluate', { expression }, page)).catch(ignore);
  }

  /** Asks the shell whether the page may go where it wants to go. */
  private decide(page: string, held: HeldRequest): void {
    const { requestId, frameId, resourceType, redirectedRequestId, request } = held;
    const url = request.url + (request.urlFragment ?? '');
    let mayGo = true;
    if (resourceType === 'Document' && frameId === this.targetId) {
      if (redirectedRequestId) mayGo = this.announce('will-redirect', url);
      else if (url !== this.loading) mayGo = this.announce('will-navigate', url);
    }
    if (mayGo && url.startsWith('file:')) {
      const details = { url } as Electron.OnBeforeRequestListenerDetails;
      this.fileListener?.(details, ({ cancel }) => (mayGo = !cancel));
    }
    const [method, params] = mayGo
      ? ['Fetch.continueRequest', { requestId }]
      : ['Fetch.failRequest', { requestId, errorReason: 'Aborted' }];
    running().send(method, params, page).catch(ignore);
  }

  /** Addresses that no browser loads are for other programs, which the real host starts unless the shell objects. */
  private leave(frameId: string, url: string): void {
    if (/^(about|blob|chrome-extension|data|file|https?|javascript):/.test(url)) return;
    const isMainFrame = frameId === this.targetId;
    if (isMainFrame && !this.announce('will-navigate', url)) return;
    const details = { externalURL: url, isMainFrame, requestingUrl: this.url };
    this.permissionHandler?.(this as unknown as Electron.WebContents, 'openExternal', ignore, details);
  }

  /** Whether the program lets the page go there. */
  private announce(event: 'will-navigate' | 'will-redirect', url: string): boolean {
    let isPrevented = false;
    this.emit(event, { url, preventDefault: () => (isPrevented = true) });
    return !isPrevented;
  }

  private popupOpened(url: string, targetId: string, session: string): void {
    const details = { url, frameName: '', features: '', disposition: 'foreground-tab' as const };
    const { action } = this.windowOpenHandler({ ...details, referrer: { url: '', policy: 'default' } });
    // The page that opened it stands still until the new one has been let go, even when it is closed at once.
    running().send('Runtime.runIfWaitingForDebugger', {}, session).catch(ignore);
    if (action === 'deny') running().send('Target.closeTarget', { targetId }).catch(ignore);
  }

  private async runFirst(script: string): Promise<void> {
    const source = `if (window === top) { ${script} }`;
    await running().send('Page.addScriptToEvaluateOnNewDocument', { source }, await this.page);
  }
}
