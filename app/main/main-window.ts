import type { BrowserWindow } from 'electron';
import log from 'electron-log/main';
import type { ShellEvents } from '../bridge.ts';

/** The one window with the client's page; none while it is closed, which macOS allows. */
export const main: { window?: BrowserWindow } = {};

/** Tells the page something; without a window nobody is there to hear it. */
export function sendToPage<C extends keyof ShellEvents>(channel: C, ...values: ShellEvents[C]): void {
  main.window?.webContents.send(channel, ...values);
}

export function sendStatusToWindow(text: string, removeAfterDelay?: boolean): void {
  log.info(text);
  const send = () => sendToPage('updater:message', { text, removeAfterDelay });
  const page = main.window?.webContents;
  // An update that was downloaded before is there sooner than the page.
  if (page?.isLoadingMainFrame()) page.once('did-finish-load', send);
  else send();
}
