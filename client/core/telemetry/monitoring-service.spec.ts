import { TestBed } from '@angular/core/testing';
import type { ApplicationInsights } from '@microsoft/applicationinsights-web';
import { ReplaySubject } from 'rxjs';
import { ApiResponse } from '../api/api-messages';
import { AppConfig } from '../config/app-config';
import { PLATFORM_SPECIFIC } from '../platform/platform-adapter';
import { WebPlatformAdapter } from '../platform/web-platform-adapter';
import { MonitoringService } from './monitoring-service';
import type { TelemetryUser } from './telemetry-user';
import { TELEMETRY_USER } from './telemetry-user';

describe('MonitoringService', () => {
  const realFetch = globalThis.fetch;
  const answer: typeof fetch = async () => new Response('{}');
  const users = new ReplaySubject<TelemetryUser>(1);

  function start(appInsightsKey: string): MonitoringService {
    Object.assign(AppConfig, { appInsightsKey });
    globalThis.fetch = answer;
    TestBed.configureTestingModule({
      providers: [
        { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
        { provide: TELEMETRY_USER, useValue: users },
      ],
    });
    return TestBed.inject(MonitoringService);
  }

  // Not part of what the tests wait for: the package takes its time to load.
  beforeAll(() => import('@microsoft/applicationinsights-web'), 60_000);

  afterEach(() => {
    void (TestBed.inject(MonitoringService) as unknown as { client?: ApplicationInsights }).client?.unload(false);
    Object.assign(AppConfig, { appInsightsKey: '' });
    globalThis.fetch = realFetch;
  });

  it('sends what was recorded before it had loaded, and no secret', async () => {
    const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(() => undefined);
    const monitoring = start('00000000-0000-0000-0000-000000000001');
    const operationId = monitoring.getOperationId();
    users.next({ userId: 7, userName: 'ada@harbor.example', accountId: 3 });
    monitoring.trackErrorEvent(new Error('Refused: https://x.example/media?id=4&sig=secret1'));
    monitoring.trackErrorEvent(new ApiResponse(500, { text: 'secret2' }));
    monitoring.logPageView('Start', 'https://x.example/app?access_token=secret3&username=ada');
    monitoring.logPageView('Verify', 'https://x.example/app/sms-hosting/3/secret6?emailVerification=true');
    const inner = encodeURIComponent('https://y.example/app?search=secret7%26secret8&page=2');
    monitoring.logPageView('Zap', `https://x.example/zap#${encodeURIComponent(inner)}`);

    await vi.waitFor(() => expect(globalThis.fetch).not.toBe(answer));
    const headers = { Authorization: 'Bearer secret4', 'X-Trace': 'shown' };
    await fetch('https://x.example/webservices/queue?search=secret5%26secret9&pageSize=25', { headers });
    const sent = () => send.mock.calls.map(([body]) => String(body)).join();
    await vi.waitFor(() => {
      window.dispatchEvent(new Event('pagehide'));
      expect(sent()).toContain('webservices/queue?search=');
    });

    expect(sent()).not.toMatch(/secret\d/);
    for (const text of [
      'media?id=4&sig=',
      'status 500',
      'username=ada',
      'pageSize=25',
      'shown',
      'ada@harbor.example',
      operationId,
    ]) {
      expect(sent()).toContain(text);
    }
  });

  it('loads nothing without a key, and still names the operation', async () => {
    const monitoring = start('');
    monitoring.trackErrorEvent(new Error('any'));
    expect(monitoring.getOperationId()).toMatch(/^[\da-f]{32}$/);
    await import('@microsoft/applicationinsights-web');
    expect(globalThis.fetch).toBe(answer);
  });
});
