import { inject, Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { defer, firstValueFrom, ReplaySubject, Subject, timeout } from 'rxjs';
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

  /**
   * The client hears again what happens on its user's dashboards. What happened before has passed it by: whoever has
   * loaded or asked for something by then makes up for it.
   */
  readonly groupsJoined$ = new Subject<void>();

  private connection?: HubConnection;
  /** The connection for which that was told: a start or a reload of the permissions can find it up. */
  private joined?: HubConnection;
  private readonly listeners: [ServerEventName, Listener][] = [];
  private reconnectDelay = this.signalRReconnectDelay;
  private readonly tries = new Set<ReturnType<typeof setTimeout>>();
  private starting?: Promise<void>;
  /** Counts the attempts and the stops, so that an attempt can tell whether it is still wanted. */
  private attempts = 0;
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
    const connection = await this.factory.create(this.config.urlSignalR, async () => {
      const token = await this.authenticationTokenService.resolveAccessToken();
      if (!token) throw new Error('Nobody is signed in.');
      return token.accessToken;
    });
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

  /** Joins the groups that every signed-in user is in, and tells when that is done. */
  async joinUserGroups(accountId: number): Promise<void> {
    const { connection } = this;
    await Promise.all([this.joinGroup(`account_${accountId}`), this.joinAllGroups()]);
    if (connection?.state !== 'Connected' || connection === this.joined) return;
    this.joined = connection;
    this.groupsJoined$.next();
  }

  joinAllGroups(): Promise<void> {
    return this.callWithToken('joinAllLocationGroupsWithToken', []);
  }

  /** Ends with the hub's answer, and never fails. */
  joinGroup(name: string): Promise<void> {
    return this.callWithToken('joinGroupWithToken', [name]);
  }

  leaveGroup(name: string): void {
    this.invoke('leaveGroup', [name]);
  }

  invokeWithToken(method: string, args: unknown[]): void {
    void this.callWithToken(method, args);
  }

  invoke(method: string, args: unknown[]): void {
    void this.call(method, () => args);
  }

  setEventListener(event: ServerEventName, listener: Listener): void {
    this.listeners.push([event, listener]);
    this.connection?.on(event, listener);
  }

  /** Calls a method of the hub that wants to know who asks: the access token goes last. */
  private callWithToken(method: string, args: unknown[]): Promise<void> {
    return this.call(method, (accessToken) => [...args, accessToken]);
  }

  private async call(method: string, args: (accessToken: string) => unknown[]): Promise<void> {
    try {
      const token = await this.authenticationTokenService.resolveAccessToken();
      if (token) await this.connection?.invoke(method, ...args(token.accessToken));
    } catch (error) {
      // Who joins groups does so again when the connection comes up; nothing else is worth a second try.
      console.warn(`The hub was not told "${method}".`, error);
    }
  }

  private async connect(): Promise<void> {
    const attempt = ++this.attempts;
    const isWanted = () => attempt === this.attempts;
    let isConnected = true;
    try {
      await firstValueFrom(defer(() => this.open(isWanted)).pipe(timeout(LONGEST_ATTEMPT)));
    } catch {
      isConnected = false;
    }
    if (!isWanted()) return;
    this.starting = undefined;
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
