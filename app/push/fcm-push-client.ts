import { createFcmECDH, FcmClient, generateFcmAuthSecret, registerToFCM } from '@aracna/fcm';
import type { PushClient, PushConnection, PushProject, PushRegistration } from './push-client.ts';

const answerTimeout = 30_000;
const heartbeatInterval = 5 * 60_000;

/** The next whole message: its kind, its length in steps of seven bits, and its content. */
function nextFrame(data: Buffer): { tag: number; content: Buffer; end: number } | undefined {
  let length = 0;
  for (let i = 1; i < data.length; i++) {
    length += (data[i] & 0x7f) * 2 ** (7 * (i - 1));
    if (data[i] >= 0x80) continue;
    const end = i + 1 + length;
    return end > data.length ? undefined : { tag: data[0], content: data.subarray(i + 1, end), end };
  }
  return undefined;
}

/** The library guesses where a message ends, and loses those that arrive together or in pieces. */
class FramedFcmClient extends FcmClient {
  private received = Buffer.alloc(0);
  private hasVersion = false;

  protected override onSocketData = (chunk: Buffer): void => {
    this.received = Buffer.concat([this.received, chunk]);
    if (!this.hasVersion) {
      this.hasVersion = true;
      this.received = this.received.subarray(1);
    }
    for (let frame = nextFrame(this.received); frame; frame = nextFrame(this.received)) {
      this.received = this.received.subarray(frame.end);
      Object.assign(this.data, { tag: frame.tag, value: frame.content, cursor: 0 });
      try {
        this.onSocketDataBytes();
      } catch (error) {
        console.error('A push message cannot be read.', error);
      }
    }
  };
}

/** What went wrong with a request; the library returns its errors, those of the service without a text. */
function failure(error: Error & { response?: { status?: number } }): Error {
  return new Error(error.message || `The push service answered with ${error.response?.status ?? 'no status'}.`);
}

/** Firebase Cloud Messaging. */
export class FcmPushClient implements PushClient {
  async register({ applicationId, projectId, apiKey, vapidKey }: PushProject): Promise<PushRegistration> {
    const authSecret = generateFcmAuthSecret();
    const keys = createFcmECDH();
    const registration = await registerToFCM({
      appID: applicationId,
      ece: { authSecret, publicKey: keys.getPublicKey() },
      firebase: { apiKey, appID: applicationId, projectID: projectId },
      vapidKey,
    });
    if (registration instanceof Error) throw failure(registration);
    const { acg } = registration;
    return {
      credentials: {
        ...registration,
        acg: { ...acg, id: String(acg.id), securityToken: String(acg.securityToken) },
      },
      connect: (onMessage, onLost) => {
        const client = new FramedFcmClient({
          acg,
          ece: { authSecret, privateKey: keys.getPrivateKey() },
          heartbeat: { frequency: heartbeatInterval },
        });
        client.on('message-data', onMessage);
        return this.connect(client, onLost);
      },
    };
  }

  private async connect(client: FcmClient, onLost: (error: Error) => void): Promise<PushConnection> {
    const refusal = await client.connect({ rejectUnauthorized: true });
    if (refusal) throw failure(refusal);
    const socket = client.getSocket();
    if (!socket) throw new Error('The push service cannot be reached.');
    return new Promise((resolve, reject) => {
      let end = reject;
      let reason = new Error('The push service has ended the connection.');
      socket.on('error', (error) => (reason = error));
      socket.on('close', () => end(reason));
      socket.on('timeout', () => socket.destroy(new Error('The push service does not answer.')));
      socket.setTimeout(answerTimeout);
      client.on('login', () => {
        // Silence for longer than the heartbeat takes means that the network has changed.
        socket.setTimeout(heartbeatInterval + answerTimeout);
        end = onLost;
        resolve({ close: () => socket.destroy() });
      });
    });
  }
}
