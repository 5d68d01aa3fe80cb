interface HostMessage {
  channel: string;
  args: unknown[];
  /** Names the question that this answers. */
  request?: number;
  error?: string;
}

interface PageProcess {
  type: string;
  argv: string[];
}

/**
 * Runs a preload script, and answers the function that takes the host's messages. Itself runs in the page, as text, so
 * it can use nothing from outside. Unlike with the real host the script shares its globals with the page.
 */
export function hostPreload(
  toHost: (text: string) => void,
  pageProcess: PageProcess,
  script: (require: (name: string) => object, process: PageProcess) => void,
): (message: HostMessage) => void {
  type Listener = (event: object, ...values: unknown[]) => void;
  const listeners = new Map<string, Listener[]>();
  const requests = new Map<number, PromiseWithResolvers<unknown>>();
  const send = (message: HostMessage) => toHost(JSON.stringify(structuredClone(message)));

  const ipcRenderer = {
    send: (channel: string, ...args: unknown[]) => send({ channel, args }),
    invoke: (channel: string, ...args: unknown[]) => {
      const request = requests.size + 1;
      const answer = Promise.withResolvers<unknown>();
      requests.set(request, answer);
      send({ channel, args, request });
      return answer.promise;
    },
    on: (channel: string, listener: Listener) => {
      listeners.set(channel, [...(listeners.get(channel) ?? []), listener]);
    },
    off: (channel: string, listener: Listener) => {
      listeners.set(
        channel,
        (listeners.get(channel) ?? []).filter((each) => each !== listener),
      );
    },
  };
  const contextBridge = {
    exposeInMainWorld: (name: string, value: object) => Object.defineProperty(globalThis, name, { value }),
  };
  script((name) => {
    if (name === 'electron') return { contextBridge, ipcRenderer };
    throw new Error(`module not found: ${name}`);
  }, pageProcess);

  return ({ channel, args, request, error }) => {
    if (!request) {
      for (const listener of listeners.get(channel) ?? []) listener({}, ...args);
    } else if (error === undefined) {
      requests.get(request)?.resolve(args[0]);
    } else {
      requests.get(request)?.reject(new Error(`Error invoking remote method '${channel}': ${error}`));
    }
  };
}
