// What the desktop page and the shell say to each other, and the little that both must know. Both sides import this
// file, so it holds types and constants only. The misspelled channel names are the ones that installed versions use.

/** The name on the page's `window` under which the shell puts its `ShellBridge`. */
export const bridgeName = 'velmoraShell';

/** Begins the argument with which the shell tells the window's process where the local service answers. */
export const localServiceSwitch = '--velmora-service=';

/** Where users sign in with Google and Microsoft, unless the deployment names other hosts. */
export const publicIdentityProviders = {
  google: 'https://accounts.google.com',
  /** Where Google changes a code for its tokens. */
  googleTokens: 'https://www.googleapis.com',
  microsoft: 'https://login.microsoftonline.com',
};
export type IdentityProviders = typeof publicIdentityProviders;

export interface ShellBridge {
  /** The host's name for the process that the page runs in. */
  readonly processType: string;
  /** Where the local service answers; for pages that were built for no other deployment. */
  readonly localService?: string;
  send<C extends keyof PageMessages>(channel: C, ...values: PageMessages[C]): void;
  invoke<C extends keyof PageRequests>(
    channel: C,
    ...values: [PageRequests[C]['question']]
  ): Promise<PageRequests[C]['answer']>;
  /** Returns the release of the listener. */
  on<C extends keyof ShellEvents>(channel: C, listener: (...values: ShellEvents[C]) => void): () => void;
}

/** An operating-system notification; a click on it sends the same record back. */
export interface NotificationRequest {
  title: string;
  body: string;
  /** Whose conversation the page opens after a click; the shell has no use for it. */
  contactId?: string;
}

export interface UpdaterMessage {
  text: string;
  /** The page takes the text away again after a short time. */
  removeAfterDelay?: boolean;
}

/** What the page tells the shell, by channel. */
export interface PageMessages {
  openBrowser: [address: string];
  'notificaiton:show': [request: NotificationRequest];
  'notificaiton:start': [value?: unknown];
  'notificaiton:unregister': [value?: unknown];
  START_NOTIFICATION_SERVICE: [appId: string, projectId: string, apiKey: string, vapidKey: string, force: boolean];
}

/** What the page asks the shell, by channel. */
export interface PageRequests {
  'sso:google': {
    question: { clientId: string; clientSecret: string };
    /** The token endpoint's answer; `body` is JSON text that holds `id_token`. */
    answer: { body: string };
  };
  'sso:microsoft': {
    question: { clientId: string; tenantId: string };
    /** The parameters of the last redirect; the first one's value is the access token. */
    answer: string;
  };
}

/** What the shell tells the page, by channel. */
export interface ShellEvents {
  'notificaiton:click': [request: NotificationRequest];
  registerPushAfterSleep: [];
  'updater:message': [message: UpdaterMessage];
  TOKEN_UPDATED: [token: string];
  NOTIFICATION_SERVICE_STARTED: [token: string];
  NOTIFICATION_SERVICE_ERROR: [error: unknown];
  /** The data of one push message. */
  NOTIFICATION_RECEIVED: [data: unknown];
}
