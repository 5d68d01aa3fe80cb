import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import type { ApplicationInsights, ITelemetryItem } from '@microsoft/applicationinsights-web';
import { ApiResponse } from '../api/api-messages';
import { AppConfig } from '../config/app-config';
import { deployment } from '../config/deployment';
import { PlatformService } from '../platform/platform-service';
import { blankSecrets } from './blank-secrets';
import type { TelemetryUser } from './telemetry-user';
import { TELEMETRY_USER } from './telemetry-user';

const severity = { warning: 2, error: 3, critical: 4 } as const;

function newTraceId(): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** What was thrown, as an error; of a failed request without the server's body, which may hold a customer's data. */
function toError(thrown: unknown): Error {
  if (thrown instanceof Error) return thrown;
  if (thrown instanceof ApiResponse) return new Error(`A request failed with status ${thrown.status}`);
  return new Error((thrown as Partial<Error> | undefined)?.message ?? String(thrown));
}

/**
 * Reports the client's use and failures to Application Insights. Without an instrumentation key nothing is loaded or
 * sent.
 */
@Service()
export class MonitoringService {
  private readonly platformService = inject(PlatformService);
  private permissionsScope?: TelemetryUser;
  /** Names the run until the telemetry client has loaded, and the client's first operation after that. */
  private readonly firstTraceId = newTraceId();
  private client?: ApplicationInsights;
  /** Calls wait here until the client has loaded. */
  private readonly loading = AppConfig.appInsightsKey ? this.load() : undefined;

  constructor() {
    inject(TELEMETRY_USER).subscribe((user) => {
      this.permissionsScope = user;
      this.send((client) => client.setAuthenticatedUserContext(user.userName, String(user.accountId), false));
    });
    this.platformService.subscribeAppState((isActive) =>
      this.trackEvent(isActive ? 'appStateChangeActive' : 'appStateChangeBackground'),
    );
  }

  trackFaultEvent(error: unknown): void {
    this.trackException(error, severity.critical);
  }

  trackErrorEvent(error: unknown): void {
    this.trackException(error, severity.error);
  }

  trackWarningEvent(error: unknown): void {
    this.trackException(error, severity.warning);
  }

  trackEvent(name: string): void {
    this.send((client) => client.trackEvent({ name }));
  }

  logPageView(name: string, uri: string): void {
    this.send((client) => client.trackPageView({ name, uri }));
  }

  /** The W3C trace id under which the current operation is recorded. */
  getOperationId(): string {
    return this.client?.context.telemetryTrace.traceID ?? this.firstTraceId;
  }

  getActivatedComponent(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot['component'] {
    return route.firstChild ? this.getActivatedComponent(route.firstChild) : route.component;
  }

  private trackException(thrown: unknown, severityLevel: number): void {
    const exception = toError(thrown);
    const properties = {
      environmentName: AppConfig.environmentName,
      app_version: AppConfig.appVersion,
      device: this.platformService.platform,
      ...this.deviceProperties(),
      userId: this.permissionsScope?.userId,
    };
    this.send((client) => client.trackException({ exception, severityLevel, properties }));
  }

  private send(call: (client: ApplicationInsights) => void): void {
    if (this.client) call(this.client);
    else void this.loading?.then((client) => client && call(client));
  }

  private async load(): Promise<ApplicationInsights | undefined> {
    try {
      const { ApplicationInsights, DistributedTracingModes } = await import('@microsoft/applicationinsights-web');
      // An empty entry would match every host.
      const p2pHost = AppConfig.api.apiConfig.urlP2PSend.split('//')[1];
      const client = new ApplicationInsights({
        config: {
          instrumentationKey: AppConfig.appInsightsKey,
          disableCookiesUsage: true,
          // The error handler reports those already.
          disableExceptionTracking: true,
          enableAutoRouteTracking: true,
          enableCorsCorrelation: true,
          enableRequestHeaderTracking: true,
          enableResponseHeaderTracking: true,
          distributedTracingMode: DistributedTracingModes.W3C,
          correlationHeaderExcludedDomains: [...deployment.hostsWithoutCorrelation, ...(p2pHost ? [p2pHost] : [])],
          extensionConfig: {
            AjaxDependencyPlugin: { ignoreHeaders: ['Authorization', 'WWW-Authenticate', 'X-API-Key'] },
            // Otherwise it fetches settings of its own.
            AppInsightsCfgSyncPlugin: { cfgUrl: '' },
          },
        },
      });
      client.loadAppInsights();
      client.addTelemetryInitializer((item) => this.complete(item));
      client.context.telemetryTrace.traceID = this.firstTraceId;
      // Later pages are recorded by themselves.
      client.trackPageView();
      this.client = client;
      return client;
    } catch (error) {
      // Content blockers commonly refuse it; the client works without.
      console.warn('Telemetry is off:', error);
      return undefined;
    }
  }

  private complete(item: ITelemetryItem): void {
    item.data = {
      platform: this.platformService.platform,
      device: this.platformService.device,
      environmentName: AppConfig.environmentName,
      app_version: AppConfig.appVersion,
      ...this.deviceProperties(),
      ...item.baseData?.['properties'],
      ...item.data,
    };
    blankSecrets(item);
  }

  private deviceProperties(): Record<string, unknown> {
    const { operatingSystem = '', id = '', osVersion = '', memUsed = '' } = this.platformService.getDeviceInfo();
    return { os: operatingSystem, deviceId: id, osVersion, memUsed };
  }
}
