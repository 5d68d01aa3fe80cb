/*
 * Connects clients to the hub in two ways. Negotiation hands out an id for the signed-in user, and
 * the first WebSocket upgrade or GET with that id uses it up. Under long polling the id lives on:
 * GET fetches texts, POST brings them in and DELETE ends the connection. Either way the hub sees
 * only a `Transport`, and a revoked token ends what its user has open.
 */
import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import { WebSocketServer } from 'ws';
import type { User } from '../business/records.ts';
import { HttpError, Reply } from '../http/router.ts';
import { isOwnRequest } from '../http/server.ts';
import type { Parts } from '../parts.ts';
import { bearerOf } from '../session/tokens.ts';
import type { Connection, Transport } from './hub.ts';

/** A client that has not asked for so long is gone. */
const pollPause = 30_000;

const textOnly = { 'Content-Type': 'text/plain; charset=utf-8' };

/** Keeps texts until the client asks for them. */
class LongPolling implements Transport {
  /**
   * Texts can simply be joined, since the hub ends each message with a separator.
   */
  private texts = '';
  private isClosed = false;
  /**
   * Resolves the poll that is waiting; undefined while none is.
   */
  private answer: ((text: string | undefined) => void) | undefined;
  private timer: NodeJS.Timeout | undefined;
  private readonly onGone: () => void;

  constructor(onGone: () => void) {
    this.onGone = onGone;
    // The clock starts at once, so a client that never polls is dropped too.
    this.awaitPoll();
  }

  send(text: string): void {
    this.texts += text;
    this.flush();
  }

  /**
   * A waiting poll learns of the end now. Texts still kept go out with the next poll, and the one
   * after that gets undefined.
   */
  close(): void {
    this.isClosed = true;
    clearTimeout(this.timer);
    this.flush();
  }

  /** The next texts; nothing when the connection has ended. */
  poll(): Promise<string | undefined> {
    // The clock runs only between polls, not while one waits. An older poll still open is released
    // with an empty text, which doesn't mean the end.
    clearTimeout(this.timer);
    this.answer?.('');
    return new Promise((resolve) => {
      this.answer = resolve;
      this.flush();
    });
  }

  private flush(): void {
    // Waits until there is both a poll and something to say. With no texts, only a closed
    // connection gets past here, so undefined below means the end.
    if (!this.answer || (!this.texts && !this.isClosed)) return;
    this.answer(this.texts || undefined);
    this.answer = undefined;
    this.texts = '';
    if (!this.isClosed) this.awaitPoll();
  }

  private awaitPoll(): void {
    // `unref` keeps this timer from holding the process open.
    this.timer = setTimeout(this.onGone, pollPause).unref();
  }
}

/** Lets clients reach the hub by WebSocket, or by long polling where that is not to be had. */
export function addTransports({ hub, router, server, tokens }: Parts & { server: Server }): void {
  /** Who may connect by the ids that were handed out. */
  const expected = new Map<string, User>();
  const polled = new Map<string, { connection: Connection; transport: LongPolling }>();

  tokens.onRevoked((user) => hub.disconnectUser(user));

  router.on('POST', 'signalr/negotiate', ({ user }) => {
    const id = randomUUID();
    // The client brings this id back as its connection token; the `connectionId` below is not
    // looked up here.
    expected.set(id, user);
    return {
      negotiateVersion: 1,
      connectionId: randomUUID(),
      connectionToken: id,
      availableTransports: ['WebSockets', 'LongPolling'].map((transport) => ({ transport, transferFormats: ['Text'] })),
    };
  });

  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, socket, head) => {
    // Without a listener, an error on this raw socket would be thrown and could end the process.
    socket.on('error', () => socket.destroy());
    const url = URL.parse(request.url ?? '', 'http://localhost');
    const id = url?.searchParams.get('id') ?? '';
    // A browser cannot send headers here.
    const user = tokens.userOf(url?.searchParams.get('access_token') ?? bearerOf(request));
    // Upgrades bypass the server's ordinary request handling, so origin and token are checked
    // here. `!user` is needed too: an unknown token and an unknown id are both undefined and would
    // match.
    if (!isOwnRequest(request) || url?.pathname !== '/signalr' || !user || expected.get(id) !== user) {
      socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    expected.delete(id);
    sockets.handleUpgrade(request, socket, head, (webSocket) => {
      const connection = hub.connect(user, webSocket);
      webSocket.on('message', (data) => hub.receive(connection, String(data)));
      // An error is usually followed by a close; the hub ignores the second call.
      webSocket.on('close', () => hub.disconnect(connection));
      webSocket.on('error', () => hub.disconnect(connection));
    });
  });

  const polledBy = (user: User, id: string | null) => {
    const found = polled.get(id ?? '');
    // Someone else's connection gets the same 404 as one that doesn't exist.
    if (found?.connection.user !== user) throw new HttpError(404, 'There is no such connection.');
    return found;
  };
  router.on('GET', 'signalr', async ({ user, query }) => {
    const id = query.get('id') ?? '';
    // The first GET only opens the connection and returns at once with an empty text; later ones
    // wait for texts.
    if (expected.get(id) === user) {
      expected.delete(id);
      // `connection` is declared further down, which works because the callback runs only from the
      // timer.
      const transport = new LongPolling(() => {
        polled.delete(id);
        hub.disconnect(connection);
      });
      const connection = hub.connect(user, transport);
      polled.set(id, { connection, transport });
      return new Reply('', textOnly);
    }
    const text = await polledBy(user, id).transport.poll();
    // An undefined result makes the server answer 204, which tells the client to stop polling,
    // whereas an empty text gives 200 and polling goes on.
    if (text === undefined) polled.delete(id);
    return text === undefined ? undefined : new Reply(text, textOnly);
  });
  router.on('POST', 'signalr', ({ user, query, body }) => {
    hub.receive(polledBy(user, query.get('id')).connection, String(body));
    return new Reply('', textOnly);
  });
  router.on('DELETE', 'signalr', ({ user, query }) => {
    // Closing answers the waiting poll, and that poll's handler then removes the entry from
    // `polled`.
    hub.disconnect(polledBy(user, query.get('id')).connection);
    return new Reply('', textOnly, 202);
  });
}
