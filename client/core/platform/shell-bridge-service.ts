import { Service } from '@angular/core';
import type { PageMessages, PageRequests, ShellBridge, ShellEvents } from '../../../app/bridge';
import { bridgeName } from '../../../app/bridge';

/** The desktop page's access to the shell; the page may also be opened without one, in a browser. */
@Service()
export class ShellBridgeService {
  private readonly bridge = (globalThis as { [bridgeName]?: ShellBridge })[bridgeName];

  isInShell(): boolean {
    return Boolean(this.bridge?.processType);
  }

  send<C extends keyof PageMessages>(channel: C, ...values: PageMessages[C]): void {
    this.bridge?.send(channel, ...values);
  }

  async invoke<C extends keyof PageRequests>(
    channel: C,
    value: PageRequests[C]['question'],
  ): Promise<PageRequests[C]['answer'] | undefined> {
    return this.bridge?.invoke(channel, value);
  }

  /** Returns the release of the listener. */
  on<C extends keyof ShellEvents>(channel: C, listener: (...values: ShellEvents[C]) => void): () => void {
    return this.bridge?.on(channel, listener) ?? (() => undefined);
  }
}
