import type { TestContext } from 'node:test';
import { HubConnectionBuilder, LogLevel } from '@microsoft/signalr';
import type { HttpTransportType } from '@microsoft/signalr';
import type { ServerEventName } from '../client/session/hub/server-event-name.ts';
import type { ServiceOptions } from './main.ts';
import { startService } from './main.ts';
import { samplePassword } from './business/sample/office.ts';

export interface Answer {
  status: number;
  // Each test reads the members that it is about.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any;
}

/** Starts the service for one test and speaks with it as a client would. */
export async function openService(t: TestContext, options: Partial<ServiceOptions> = {}) {
  const lines: string[] = [];
  const service = await startService({ port: 0, log: (line) => lines.push(line), ...options });
  t.after(() => service.close());

  async function send(url: string, method: string, content?: object, token?: string): Promise<Answer> {
    const isForm = content instanceof URLSearchParams || content instanceof FormData;
    const response = await fetch(url, {
      method,
      redirect: 'manual',
      headers: {
        ...(content && !isForm ? { 'Content-Type': 'application/json' } : {}),
        ...(token ? { Authorization: `Bearer ${token}` } : {}),
      },
      ...(content ? { body: isForm ? content : JSON.stringify(content) } : {}),
    });
    const text = await response.text();
    const isJson = response.headers.get('Content-Type')?.startsWith('application/json');
    return { status: response.status, body: isJson ? JSON.parse(text) : text };
  }

  const request = (method: string, path: string, content?: object, token?: string) =>
    send(`${service.address}/${path}`, method, content, token);
  const grant = (type: string, fields: Record<string, string>) =>
    request('POST', 'api/token', new URLSearchParams({ grant_type: type, ...fields }));

  return {
    address: service.address,
    request,
    grant,
    /** What the service's log said last, such as a code. */
    logged: () => lines.at(-1) ?? '',
    signIn: async (name: string): Promise<string> => {
      const { body } = await grant('password', { username: `${name}@harbor.example`, password: samplePassword });
      return body.access_token as string;
    },
    /** Signs in to the staff portal, which the options have to open, and gives its requests. */
    signInStaff: async (name = 'sam') => {
      const signIn = { grant_type: 'password', username: `${name}@velmora.example`, password: samplePassword };
      const { body } = await send(`${service.portalAddress}/api/token`, 'POST', new URLSearchParams(signIn));
      return (method: string, path: string, content?: object) =>
        send(`${service.portalAddress}/webservices/${path}`, method, content, body.access_token);
    },
  };
}

const eventNames: ServerEventName[] = [
  'accountLocked',
  'newMessage',
  'messageStatusUpdated',
  'conversationLocked',
  'conversationUnlocked',
  'tagsChanged',
  'contactsBatchUploadCompleted',
  'contactsExportStateChanged',
  'userFavoriteDashboardsChanged',
];

/** Connects the official client to the hub, as the messaging client does. */
export async function connectToHub(t: TestContext, address: string, accessToken: string, transport: HttpTransportType) {
  const connection = new HubConnectionBuilder()
    .withUrl(`${address}/signalr`, { transport, accessTokenFactory: () => accessToken })
    .configureLogging(LogLevel.None)
    .build();
  t.after(() => connection.stop());
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  const events: [ServerEventName, any][] = [];
  for (const name of eventNames) connection.on(name, (record) => events.push([name, record]));
  const ended = new Promise<void>((resolve) => connection.onclose(() => resolve()));
  await connection.start();
  return {
    /** Settles once the connection has ended. */
    ended,
    invoke: (method: string, ...args: unknown[]) => connection.invoke(method, ...args),
    stop: () => connection.stop(),
    /** The next event, once it is there. */
    next: async () => {
      while (events.length === 0) await new Promise((resolve) => setTimeout(resolve, 5));
      return events.shift()!;
    },
  };
}
