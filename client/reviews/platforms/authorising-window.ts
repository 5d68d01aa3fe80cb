import { AppConfig } from '../../core/config/app-config';

const interval = 1000;
const watched = new WeakSet<Window>();

/** Whether a platform may ask for an authorisation there. */
export function isAuthorisingAddress(address: string): boolean {
  const url = URL.parse(address);
  const own = URL.parse(AppConfig.api.apiConfig.url);
  return url?.protocol === 'https:' || (url?.protocol === 'http:' && url.host === own?.host);
}

/**
 * Opens an empty window over the middle of this one. It must happen while a click is handled, before anything is waited
 * for, else browsers refuse it. The page that is loaded into it gets no hold of this one.
 */
export function openAuthorisingWindow(
  name: string,
  width: number,
  height: number,
  closed: () => void,
): Window | undefined {
  const { screenLeft, screenTop, innerWidth, innerHeight } = window;
  const left = Math.round((innerWidth - width) / 2 + screenLeft);
  const top = Math.round((innerHeight - height) / 2 + screenTop);
  const features = `modal=yes,alwaysRaised=yes, resizable=1,width=${width},height=${height},top=${top},left=${left}`;
  const opened = window.open('', name, features);
  if (!opened) return undefined;
  opened.opener = null;
  opened.focus();
  // The browser takes the window of the same name again while that is still empty.
  if (watched.has(opened)) return opened;
  watched.add(opened);
  const timer = setInterval(() => {
    if (!opened.closed) return;
    clearInterval(timer);
    closed();
  }, interval);
  return opened;
}
