import { TestBed } from '@angular/core/testing';
import { API_CONFIG } from '../../core/config/app-config';
import { ThrottlingService } from '../../core/platform/throttling-service';
import { AuthenticationTokenService } from '../auth/authentication-token-service';
import { provoked } from '../../testing/provoked';
import { HubConnectionFactory } from './hub-connection-factory';
import { SignalRService } from './signal-r-service';

/** A connection as the hub's library gives it, with a server that can be made to refuse. */
class Connection {
  state = 'Disconnected';
  closed = () => {};
  starts: number[] = [];
  /** What the server does with the next attempts; without more it admits. */
  answers: Promise<void>[] = [];
  readonly sent: unknown[][] = [];
  readonly on = vi.fn();

  onclose(callback: () => void) {
    this.closed = callback;
  }

  async start() {
    if (this.state !== 'Disconnected') throw new Error('already started');
    this.starts.push(Date.now());
    this.state = 'Connecting';
    try {
      await this.answers.shift();
      this.state = 'Connected';
    } catch (error) {
      this.state = 'Disconnected';
      throw error;
    }
  }

  async stop() {
    if (this.state === 'Connected') this.drop();
  }

  drop() {
    this.state = 'Disconnected';
    this.closed();
  }

  async invoke(...args: unknown[]) {
    this.sent.push(args);
    await this.answers.shift();
  }
}

describe('SignalRService', () => {
  let connection: Connection;
  /** Other connections that are built first. */
  let created: Connection[];
  /** Whether each of them may use WebSockets. */
  let transports: boolean[];
  let service: SignalRService;
  let states: boolean[];

  beforeEach(() => {
    vi.useFakeTimers({ now: 0 });
    connection = new Connection();
    created = [];
    transports = [];
    const create = async (_url: string, _token: unknown, mayUseSockets: boolean) => {
      transports.push(mayUseSockets);
      return created.shift() ?? connection;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: API_CONFIG, useValue: { urlSignalR: '/signalr' } },
        { provide: HubConnectionFactory, useValue: { create } },
        {
          provide: AuthenticationTokenService,
          useValue: { resolveAccessToken: async () => ({ accessToken: 'abc' }) },
        },
      ],
    });
    service = TestBed.inject(SignalRService);
    states = [];
    service.connectionStatedChanged.subscribe((state) => states.push(state));
  });
  afterEach(() => vi.useRealTimers());

  const refuse = (times: number) => {
    for (let i = 0; i < times; i++) {
      const answer = Promise.reject(new Error('refused'));
      answer.catch(() => undefined);
      connection.answers.push(answer);
    }
  };

  it('tries again after growing waits, and begins anew after a success', async () => {
    refuse(13);
    await service.start();
    await vi.advanceTimersByTimeAsync(3_000_000);
    const waits = connection.starts.slice(1).map((time, i) => Math.round(time - connection.starts[i]));
    const growing = [7500, 11250, 16875, 25313, 37969, 56953, 85430, 128145, 192217, 288325, 300000, 300000, 300000];
    expect(waits).toHaveLength(growing.length);
    for (const [i, wait] of growing.entries()) expect(Math.abs(waits[i] - wait)).toBeLessThanOrEqual(1);
    expect(states.at(-1)).toBe(true);

    connection.drop();
    const lost = Date.now();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(connection.starts.at(-1)).toBe(lost + 7500);
    expect(states.slice(-2)).toEqual([false, true]);
  });

  it('takes a start while connected as a success, and joins an attempt that runs', async () => {
    await Promise.all([service.start(), service.start()]);
    expect(connection.starts).toHaveLength(1);
    await service.start();
    expect(connection.starts).toHaveLength(1);
    expect(states).toEqual([true, true]);
  });

  it('stays stopped until it is started, whatever was pending', async () => {
    refuse(1);
    await service.start();
    await service.stop();
    TestBed.inject(ThrottlingService).notifyPageStateChanged('visible');
    await vi.advanceTimersByTimeAsync(1_000_000);
    expect(connection.starts).toHaveLength(1);

    await service.start();
    await service.stop();
    await vi.advanceTimersByTimeAsync(1_000_000);
    expect(connection.starts).toHaveLength(2);
    expect(states.at(-1)).toBe(false);
  });

  it('connects anew when it is started while it still stops', async () => {
    await service.start();
    void service.stop();
    await service.start();
    expect(connection.state).toBe('Connected');
    expect(states.at(-1)).toBe(true);
  });

  it('ends an attempt that hangs, and stops without waiting for it', async () => {
    const never = new Promise<never>(() => {});
    const hanging = new Connection();
    hanging.answers.push(never);
    hanging.stop = () => never;
    created.push(hanging);
    const started = vi.fn();
    void service.start().then(started);
    await vi.advanceTimersByTimeAsync(9_999);
    expect(started).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(started).toHaveBeenCalled();
    expect(states).toEqual([false]);

    hanging.state = 'Disconnected';
    hanging.answers.push(never);
    created.push(hanging);
    void service.start();
    await vi.advanceTimersByTimeAsync(0);
    await service.stop();
    await service.start();
    expect(states).toEqual([false, false, true]);
  });

  it('takes long polling alone after an attempt that hung, for as long as that connection lasts', async () => {
    const hanging = new Connection();
    hanging.answers.push(new Promise<never>(() => {}));
    created.push(hanging);
    void service.start();
    await vi.advanceTimersByTimeAsync(17_500);
    expect(states).toEqual([false, true]);
    connection.drop();
    await vi.advanceTimersByTimeAsync(7500);
    expect(transports).toEqual([true, false, true]);
  });

  it('sends the access token last, where the hub wants it', async () => {
    await service.start();
    void service.joinAllGroups();
    service.joinGroup('account_9');
    service.leaveGroup('account_9');
    await vi.advanceTimersByTimeAsync(0);
    expect(connection.sent).toEqual([
      ['joinAllLocationGroupsWithToken', 'abc'],
      ['joinGroupWithToken', 'account_9', 'abc'],
      ['leaveGroup', 'account_9'],
    ]);
  });

  it('tells when it hears of its dashboards, and connects anew when the hub does not let it in', async () => {
    provoked('Error: refused');
    const heard = vi.fn();
    service.listening$.subscribe(heard);
    await service.start();
    refuse(1);
    await service.joinAllGroups();
    expect([heard.mock.calls.length, connection.state]).toEqual([0, 'Disconnected']);
    await vi.advanceTimersByTimeAsync(7500);
    expect(connection.state).toBe('Connected');
    await service.joinAllGroups();
    // The permissions are loaded again, and the connection is still up.
    await service.joinAllGroups();
    expect(heard).toHaveBeenCalledOnce();
  });
});
