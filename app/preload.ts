import { contextBridge, ipcRenderer } from 'electron';
import type { PageMessages, PageRequests, ShellBridge, ShellEvents } from './bridge.ts';
import { bridgeName, localServiceSwitch } from './bridge.ts';

const messages: Record<keyof PageMessages, true> = {
  openBrowser: true,
  'notificaiton:show': true,
  'notificaiton:start': true,
  'notificaiton:unregister': true,
  START_NOTIFICATION_SERVICE: true,
};
const requests: Record<keyof PageRequests, true> = { 'sso:google': true, 'sso:microsoft': true };
const events: Record<keyof ShellEvents, true> = {
  'notificaiton:click': true,
  registerPushAfterSleep: true,
  'updater:message': true,
  TOKEN_UPDATED: true,
  NOTIFICATION_SERVICE_STARTED: true,
  NOTIFICATION_SERVICE_ERROR: true,
  NOTIFICATION_RECEIVED: true,
};

/** The page reaches the agreed channels, and nothing else of the host. */
function known<C extends string>(channels: Record<C, true>, channel: C): C {
  if (!Object.hasOwn(channels, channel)) throw new Error(`There is no channel "${channel}".`);
  return channel;
}

const localService = process.argv.find((argument) => argument.startsWith(localServiceSwitch));

contextBridge.exposeInMainWorld(bridgeName, {
  processType: process.type,
  localService: localService?.slice(localServiceSwitch.length),
  send: (channel, ...values) => ipcRenderer.send(known(messages, channel), ...values),
  invoke: async (channel, question) => {
    try {
      return await ipcRenderer.invoke(known(requests, channel), question);
    } catch (error) {
      // The host puts its own words before those of the handler that failed.
      const message = String(error).replace(/^.*Error invoking remote method '[^']*': (Error: )?/, '');
      throw new Error(message, { cause: error });
    }
  },
  on: (channel, listener) => {
    const forward = (_event: unknown, ...values: unknown[]) => listener(...(values as ShellEvents[typeof channel]));
    ipcRenderer.on(known(events, channel), forward);
    return () => void ipcRenderer.off(channel, forward);
  },
} satisfies ShellBridge);
