import type { WebContents } from 'electron';
import type { PageMessages } from './bridge.ts';
import { sendToPage } from './main/main-window.ts';
import { localService } from './main/settings.ts';
import { store } from './main/store.ts';
import { FcmPushClient } from './push/fcm-push-client.ts';
import { LocalPushClient } from './push/local-push-client.ts';
import { PushBridge } from './push/push-bridge.ts';

const client = localService ? new LocalPushClient(localService) : new FcmPushClient();
/** One for the whole run, whatever happens to the window. */
let bridge: PushBridge | undefined;

/** Lets a window's page start push messages. */
export function setupPush(page: WebContents, log: { info(text: string): void }): void {
  const pushBridge = (bridge ??= new PushBridge(client, store, log, sendToPage));
  page.ipc.on('START_NOTIFICATION_SERVICE', (_event, ...values) => {
    const [applicationId, projectId, apiKey, vapidKey, force] = values as PageMessages['START_NOTIFICATION_SERVICE'];
    void pushBridge.start({ applicationId, projectId, apiKey, vapidKey }, force);
  });
}
