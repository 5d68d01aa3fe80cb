import type { PushClient, PushRegistration } from './push-client.ts';

/** The push messages of the local service, which are fetched: each request waits until there are some. */
export class LocalPushClient implements PushClient {
  private readonly address: string;

  constructor(service: string) {
    this.address = `${service}/api/push`;
  }

  async register(): Promise<PushRegistration> {
    const { token } = (await this.request('POST', '')) as { token: string };
    return {
      credentials: { token },
      connect: async (onMessage, onLost) => {
        const closing = new AbortController();
        const receive = async () => {
          while (!closing.signal.aborted) {
            const messages = (await this.request('GET', `/${token}`, closing.signal)) as unknown[];
            messages.forEach(onMessage);
          }
        };
        receive().catch((error) => {
          if (!closing.signal.aborted) onLost(error);
        });
        return { close: () => closing.abort() };
      },
    };
  }

  private async request(method: string, path: string, signal?: AbortSignal): Promise<unknown> {
    const response = await fetch(this.address + path, { method, signal });
    if (!response.ok) throw new Error(`The local service answered with ${response.status}.`);
    return response.json();
  }
}
