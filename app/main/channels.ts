import { join } from 'node:path';
import type { WebContents } from 'electron';
import { Notification } from 'electron';
import type { NotificationRequest, PageMessages, PageRequests } from '../bridge.ts';
import { main, sendToPage } from './main-window.ts';
import { openOutside } from './outside.ts';
import { signInWithGoogle, signInWithMicrosoft } from './sign-in.ts';

/** The last notifications: a click on one that nothing holds any more would not be heard. */
const shown: Notification[] = [];

/** On Linux the text of a notification is markup, and some systems show none whose markup is wrong. */
function asNotificationText(text: string): string {
  if (process.platform !== 'linux') return text;
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}

function showNotification(request: NotificationRequest): void {
  const notification = new Notification({
    title: `Message from ${request.title}`,
    body: asNotificationText(request.body),
    silent: false,
    icon: join(import.meta.dirname, 'VelmoraEL/vlm-assets/el/icons/favicon.png'),
  });
  notification.on('click', () => {
    if (main.window?.isMinimized()) main.window.restore();
    main.window?.show();
    sendToPage('notificaiton:click', request);
  });
  notification.show();
  shown.push(notification);
  if (shown.length > 100) shown.shift();
}

/** Answers what a window's page asks for. The handlers end with the page, so that a new window gets its own. */
export function registerChannels({ ipc }: WebContents): void {
  function on<C extends keyof PageMessages>(channel: C, take: (...values: PageMessages[C]) => void): void {
    ipc.on(channel, (_event, ...values) => take(...(values as PageMessages[C])));
  }
  function handle<C extends keyof PageRequests>(
    channel: C,
    answer: (question: PageRequests[C]['question']) => Promise<PageRequests[C]['answer']>,
  ): void {
    ipc.handle(channel, async (_event, question) => {
      try {
        return await answer(question);
      } catch (error) {
        console.error(error);
        throw error;
      }
    });
  }

  on('openBrowser', openOutside);
  on('notificaiton:show', showNotification);
  handle('sso:google', signInWithGoogle);
  handle('sso:microsoft', signInWithMicrosoft);
}
