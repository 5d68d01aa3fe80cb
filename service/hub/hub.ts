import type { ServerEventName } from '../../client/session/hub/server-event-name.ts';
import type { User } from '../business/records.ts';
import { inDialect } from '../http/dialect.ts';
import { HttpError } from '../http/router.ts';
import { later } from '../later.ts';

/** What carries a connection's texts to the client. */
export interface Transport {
  send(text: string): void;
  close(): void;
}

/** A client at the hub. */
export interface Connection {
  user: User;
  transport: Transport;
  groups: Set<string>;
  isGreeted: boolean;
}

/** Who is writing to a contact, by the contact's customer id. */
export type Locks = Map<number, Connection[]>;

/** What clients may ask for; each gets the arguments that the client sent. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type HubMethod = (connection: Connection, ...args: any[]) => void;

const MessageType = { invocation: 1, completion: 3, ping: 6 };

/** Every message of the protocol ends with this character. */
const separator = '\u001e';
const framed = (message: object) => JSON.stringify(message) + separator;
const pingInterval = 15_000;

/** The real-time side of the service, in the SignalR protocol's JSON form. */
export class Hub {
  private readonly connections = new Set<Connection>();
  private readonly methods = new Map<string, HubMethod>();
  private readonly disconnected: ((connection: Connection) => void)[] = [];
  private readonly timer = setInterval(() => this.ping(), pingInterval).unref();

  on(name: string, method: HubMethod): void {
    this.methods.set(name.toLowerCase(), method);
  }

  onDisconnected(callback: (connection: Connection) => void): void {
    this.disconnected.push(callback);
  }

  /** Tells an event to a group, or to all in it but the one who caused it. Whoever is in several groups hears it once. */
  send(group: string | readonly string[], event: ServerEventName, record: unknown, cause?: Connection): void {
    const groups = [group].flat();
    const isIn = ({ groups: own }: Connection) => groups.some((each) => own.has(each));
    this.sendWhere((connection) => isIn(connection) && connection !== cause, event, record);
  }

  sendToUser(user: User, event: ServerEventName, record: unknown): void {
    this.sendWhere((connection) => connection.user === user, event, record);
  }

  connect(user: User, transport: Transport): Connection {
    const connection = { user, transport, groups: new Set<string>(), isGreeted: false };
    this.connections.add(connection);
    return connection;
  }

  disconnect(connection: Connection): void {
    if (!this.connections.delete(connection)) return;
    connection.transport.close();
    for (const callback of this.disconnected) later(0, () => callback(connection));
  }

  /** Ends what a user hears by rights that are gone. Clients connect anew, with those that are left. */
  disconnectUser(user: User): void {
    for (const connection of this.connections) if (connection.user === user) this.disconnect(connection);
  }

  /** Takes what a client sent: its greeting first, then calls and signs of life. */
  receive(connection: Connection, text: string): void {
    // What was on its way when the connection ended would lock a conversation for ever.
    if (!this.connections.has(connection)) return;
    try {
      for (const part of text.split(separator).filter(Boolean)) this.handle(connection, JSON.parse(part));
    } catch (error) {
      console.error(error);
      this.disconnect(connection);
    }
  }

  close(): void {
    clearInterval(this.timer);
    for (const connection of this.connections) this.disconnect(connection);
  }

  private sendWhere(isMeant: (connection: Connection) => boolean, event: ServerEventName, record: unknown): void {
    const text = framed({ type: MessageType.invocation, target: event, arguments: [inDialect(record)] });
    for (const connection of this.connections) {
      if (connection.isGreeted && isMeant(connection)) connection.transport.send(text);
    }
  }

  private ping(): void {
    const text = framed({ type: MessageType.ping });
    for (const { isGreeted, transport } of this.connections) if (isGreeted) transport.send(text);
  }

  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  private handle(connection: Connection, message: any): void {
    const { transport } = connection;
    if (!connection.isGreeted) {
      const isKnown = message.protocol === 'json';
      transport.send(framed(isKnown ? {} : { error: 'Only the JSON protocol is spoken here.' }));
      if (isKnown) connection.isGreeted = true;
      else this.disconnect(connection);
      return;
    }
    if (message.type !== MessageType.invocation) return;
    const error = this.call(connection, String(message.target), message.arguments ?? []);
    const { invocationId } = message;
    if (!invocationId) return;
    transport.send(framed({ type: MessageType.completion, invocationId, ...(error ? { error } : { result: null }) }));
  }

  /** Runs a method and answers what went wrong. */
  private call(connection: Connection, name: string, args: unknown[]): string | undefined {
    try {
      const method = this.methods.get(name.toLowerCase());
      if (!method) return `There is no method "${name}".`;
      method(connection, ...args);
      return undefined;
    } catch (error) {
      if (error instanceof HttpError) return error.message;
      console.error(error);
      return 'Unexpected error';
    }
  }
}
