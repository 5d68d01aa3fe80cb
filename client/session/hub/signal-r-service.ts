import { inject, Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { ReplaySubject, Subject, TimeoutError } from 'rxjs';
import { inTime } from '../../core/api/in-time';
import { API_CONFIG } from '../../core/config/app-config';
import { PageVisibilityState, ThrottlingService } from '../../core/platform/throttling-service';
import { AuthenticationTokenService } from '../auth/authentication-token-service';
import { HubConnectionFactory } from './hub-connection-factory';
import type { ServerEventName } from './server-event-name';

type Listener = (...args: never[]) => void;

/** An attempt to connect that takes longer has failed, wherever it hangs. */
const LONGEST_ATTEMPT = 10_000;

/** The page's one real-time connection to the service, over which it hears what happens on the server. */
@Service()
export class SignalRService {
  private readonly config = inject(API_CONFIG);
  private readonly factory = inject(HubConnectionFactory);
  private readonly authenticationTokenService = inject(AuthenticationTokenService);

  private readonly signalRReconnectDelay = 5000;
  private readonly signalRMaxReconnectPeriod = 300_000;
  private readonly signalRReconnectStep = 1.5;

  /** True when the connection has come up, false when it is down. */
  readonly connectionStatedChanged = new ReplaySubject<boolean>(1);
  /** From now on the client hears of its dashboards. Whoever has asked the server earlier may have missed something. */
  readonly listening$ = new Subject<void>();

  private connection?: HubConnection;
  /** The one that listens: a start or a reload of the permissions can find it up, and then nothing was missed. */
  private listening?: HubConnection;
  private readonly listeners: [ServerEventName, Listener][] = [];
  private reconnectDelay = this.signalRReconnectDelay;
  private readonly tries = new Set<ReturnType<typeof setTimeout>>();
  private starting?: Promise<void>;
  /** Counts the attempts and the stops, so that an attempt can tell whether it is still wanted. */
  private attempts = 0;
  /** False for the try after one that hung: some gateways leave the request for a WebSocket unanswered. */
  private mayUseSockets = true;
  /** Only an explicit start ends it: neither a lost connection nor a page that is shown again does. */
  private isStopped = false;

  constructor() {
    inject(ThrottlingService).subscribeToModeChange((state) => {
      // A machine that wakes up may not have noticed yet that its connection is gone.
      if (state === PageVisibilityState.VISIBLE && this.connection) this.reconnect();
    });
  }

  /** Ends with the attempt to connect, and never fails; a failed attempt is repeated later. */
  async start(): Promise<void> {
    this.isStopped = false;
    await (this.starting ??= this.connect());
  }

  async stop(): Promise<void> {
    this.isStopped = true;
    this.cancelTries();
    this.letGo();
    this.connectionStatedChanged.next(false);
  }

  /** Schedules a try to connect, each after a longer wait than the one before. */
  reconnect(): void {
    if (this.isStopped) return;
    this.reconnectDelay = Math.min(this.reconnectDelay * this.signalRReconnectStep, this.signalRMaxReconnectPeriod);
    const timer = setTimeout(() => {
      this.tries.delete(timer);
      void this.start();
    }, this.reconnectDelay);
    this.tries.add(timer);
  }

  async initialize(): Promise<HubConnection> {
    const getToken = async () => {
      const token = await this.authenticationTokenService.resolveAccessToken();
      if (!token) throw new Error('Nobody is signed in.');
      return token.accessToken;
    };
    const connection = await this.factory.create(this.config.urlSignalR, getToken, this.mayUseSockets);
    for (const [event, listener] of this.listeners) connection.on(event, listener);
    connection.onclose(() => {
      if (connection !== this.connection) return;
      this.connectionStatedChanged.next(false);
      this.reconnect();
    });
    return connection;
  }

  /** Every start builds a new connection as it is. */
  destroy(): Promise<void> {
    return this.stop();
  }

  async joinAllGroups(): Promise<void> {
    const { connection } = this;
    const isJoined = await this.send('joinAllLocationGroupsWithToken', (accessToken) => [accessToken]);
    if (connection?.state !== 'Connected' || connection === this.listening) return;
    // Outside its groups the client would hear nothing for as long as the connection lasts. The next one asks again.
    if (!isJoined) return connection.stop();
    this.listening = connection;
    this.listening$.next();
  }

  joinGroup(name: string): void {
    this.invokeWithToken('joinGroupWithToken', [name]);
  }

  leaveGroup(name: string): void {
    this.invoke('leaveGroup', [name]);
  }

  /** Calls a method of the hub that wants to know who asks: the access token goes last. */
  invokeWithToken(method: string, args: unknown[]): void {
    void this.send(method, (accessToken) => [...args, accessToken]);
  }

  invoke(method: string, args: unknown[]): void {
    void this.send(method, () => args);
  }

  setEventListener(event: ServerEventName, listener: Listener): void {
    this.listeners.push([event, listener]);
    this.connection?.on(event, listener);
  }

  /** Ends when the hub has done what it was asked for; false when it has not. */
  private async send(method: string, args: (accessToken: string) => unknown[]): Promise<boolean> {
    try {
      const token = await this.authenticationTokenService.resolveAccessToken();
      if (!token || !this.connection) return false;
      await this.connection.invoke(method, ...args(token.accessToken));
      return true;
    } catch (error) {
      // Who joins groups does so again when the connection comes up; nothing else is worth a second try.
      console.warn(`The hub was not told "${method}".`, error);
      return false;
    }
  }

  private async connect(): Promise<void> {
    const attempt = ++this.attempts;
    const isWanted = () => attempt === this.attempts;
    let isConnected = true;
    let hasHung = false;
    try {
      await inTime(this.open(isWanted), LONGEST_ATTEMPT);
    } catch (error) {
      isConnected = false;
      hasHung = error instanceof TimeoutError;
    }
    if (!isWanted()) return;
    this.starting = undefined;
    this.mayUseSockets = !hasHung;
    if (isConnected) {
      this.cancelTries();
      this.reconnectDelay = this.signalRReconnectDelay;
    } else {
      this.letGo();
      this.reconnect();
    }
    this.connectionStatedChanged.next(isConnected);
  }

  private async open(isWanted: () => boolean): Promise<void> {
    if (this.connection?.state === 'Connected') return;
    const connection = await this.initialize();
    if (!isWanted()) return;
    this.connection = connection;
    await connection.start();
  }

  /** Waits for nothing: a connection that is still being made ends with its attempt alone, which can take minutes. */
  private letGo(): void {
    this.attempts++;
    this.starting = undefined;
    const { connection } = this;
    this.connection = undefined;
    connection?.stop().catch(() => undefined);
  }

  private cancelTries(): void {
    for (const timer of this.tries) clearTimeout(timer);
    this.tries.clear();
  }
}
