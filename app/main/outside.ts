import { shell } from 'electron';
import log from 'electron-log/main';

/** What the system's programs may be asked to open; other addresses could start programs or files of this machine. */
const schemes = ['http:', 'https:', 'ftp:', 'ftps:', 'mailto:', 'tel:', 'sms:'];

/** Opens an address in the system browser, or in the program for mails and calls. */
export function openOutside(address: string): void {
  const url = URL.parse(address);
  if (!url || !schemes.includes(url.protocol)) {
    log.warn(`An address of the kind "${url?.protocol ?? ''}" was not opened.`);
    return;
  }
  shell.openExternal(url.href).catch((error) => log.error('An address could not be opened.', error));
}
