import { Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';

/** Without any sign of life for so long the server counts as gone. */
const SERVER_TIMEOUT = 60_000;

/** Builds connections to the hub; the library for it loads with the first one. */
@Service()
export class HubConnectionFactory {
  async create(url: string, accessTokenFactory: () => Promise<string>, mayUseSockets: boolean): Promise<HubConnection> {
    const { HttpTransportType, HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
    return new HubConnectionBuilder()
      .withUrl(url, {
        accessTokenFactory,
        transport: (mayUseSockets ? HttpTransportType.WebSockets : 0) | HttpTransportType.LongPolling,
      })
      .configureLogging(LogLevel.Critical)
      .withServerTimeout(SERVER_TIMEOUT)
      .build();
  }
}
