// What the pages of the program cannot do, also when a hostile script runs in one.
import { isAbsolute, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Session, WebContents } from 'electron';
import { app } from 'electron';
import { openOutside } from './outside.ts';

/** A browser would ask its user about other permissions; here nobody does, so they are refused. */
const allowedPermissions = ['clipboard-sanitized-write', 'fileSystem', 'fullscreen', 'storage-access'];

/** Holds for the client's page, for the pages that it embeds, and for those of the sign-in windows. */
export function limitPermissions(): void {
  app.on('web-contents-created', (_event, { session }) => {
    session.setPermissionRequestHandler((_page, permission, answer, details) => {
      // Allowed to, the host would start whatever program the address is for.
      if ('externalURL' in details) openOutside(details.externalURL ?? '');
      answer(allowedPermissions.includes(permission));
    });
    // Some are only looked up and never asked for.
    session.setPermissionCheckHandler((_page, permission) => allowedPermissions.includes(permission));
  });
}

const withoutFragment = (address: string) => address.split('#')[0];

/** What a page wants to show in another window, the browser shows. */
export function keepToOneWindow(page: WebContents): void {
  page.setWindowOpenHandler(({ url }) => {
    openOutside(url);
    return { action: 'deny' };
  });
}

/** Everything but the client's own page belongs in the browser: whatever the window loads can reach the shell. */
export function keepPage(page: WebContents): void {
  keepToOneWindow(page);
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
    // Some addresses name no path of this machine.
    return false;
  }
}

/** The client's page is a file itself, and the host lets such pages read every file of the machine. */
export function keepFiles(session: Session, folder: string): void {
  session.webRequest.onBeforeRequest({ urls: ['file:///*'] }, ({ url }, answer) => {
    answer({ cancel: !isInside(folder, url) });
  });
}
