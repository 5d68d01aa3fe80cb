import type { sendToPage } from '../main/main-window.ts';
import type { PushClient, PushConnection, PushCredentials, PushProject } from './push-client.ts';

interface Log {
  info(text: string): void;
}

interface SecretStore {
  set(key: string, value: string): void;
  setSecret(key: string, value: PushCredentials): Promise<void>;
  getSecret(key: string): Promise<PushCredentials | undefined>;
}

/** Keeps the one connection on which push messages arrive, and passes them to the page. */
export class PushBridge {
  private readonly client: PushClient;
  private readonly store: SecretStore;
  private readonly log: Log;
  private readonly send: typeof sendToPage;
  private isStarted = false;
  private connection?: PushConnection;
  /** Counts the starts that registered anew: of those that overlap, only the last may go on. */
  private starts = 0;

  constructor(client: PushClient, store: SecretStore, log: Log, send: typeof sendToPage) {
    this.client = client;
    this.store = store;
    this.log = log;
    this.send = send;
  }

  async start(project: PushProject, force: boolean): Promise<void> {
    if (force) this.isStarted = false;
    this.log.info(`START_NOTIFICATION_SERVICE force=${force}`);
    const stored = await this.store.getSecret('credentials');
    if (this.isStarted && stored?.token) {
      this.log.info('START_NOTIFICATION_SERVICE get exist token');
      this.send('NOTIFICATION_SERVICE_STARTED', stored.token);
      return;
    }
    this.isStarted = true;
    const start = ++this.starts;
    this.disconnect();
    try {
      await this.register(project, start);
    } catch (error) {
      this.fail(error as Error, start);
    }
  }

  private async register(project: PushProject, start: number): Promise<void> {
    this.log.info('START_NOTIFICATION_SERVICE register for token');
    const { credentials, connect } = await this.client.register(project);
    if (start !== this.starts) return;
    await this.store.setSecret('credentials', credentials);
    this.store.set('appID', project.applicationId);
    if (start !== this.starts) return;
    this.send('TOKEN_UPDATED', credentials.token);
    const connection = await connect(
      (data) => {
        if (start === this.starts) this.send('NOTIFICATION_RECEIVED', data);
      },
      (error) => this.fail(error, start),
    );
    if (start !== this.starts) {
      connection.close();
      return;
    }
    this.connection = connection;
    this.send('NOTIFICATION_SERVICE_STARTED', credentials.token);
  }

  /** Leaves no connection, so that the page can start again. */
  private fail(error: Error, start: number): void {
    if (start !== this.starts) return;
    this.starts += 1;
    this.isStarted = false;
    this.disconnect();
    console.error('PUSH_RECEIVER:::Error while starting the service', error);
    this.log.info(`START_NOTIFICATION_SERVICE error ${error.message}`);
    this.send('NOTIFICATION_SERVICE_ERROR', error);
  }

  private disconnect(): void {
    if (!this.connection) return;
    this.log.info('START_NOTIFICATION_SERVICE disconnect');
    this.connection.close();
    this.connection = undefined;
  }
}
