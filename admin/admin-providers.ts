import { provideHttpClient } from '@angular/common/http';
import type { EnvironmentProviders } from '@angular/core';
import {
  ErrorHandler,
  importProvidersFrom,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { TitleStrategy } from '@angular/router';
import { AccessTokenSource } from '@client/core/api/access-token-source';
import { ApiModule } from '@client/core/api/api-module';
import { AppConfig } from '@client/core/config/app-config';
import { leaveKeysToInputMethods } from '@client/core/dom/input-method-keys';
import { PageTitleService } from '@client/core/navigation/page-title-service';
import { PLATFORM_SPECIFIC } from '@client/core/platform/platform-adapter';
import { WebPlatformAdapter } from '@client/core/platform/web-platform-adapter';
import { ensureLocalStorage } from '@client/core/storage/page-storage';
import { AppErrorHandler } from '@client/core/telemetry/app-error-handler';
import { MonitoringService } from '@client/core/telemetry/monitoring-service';
import { TELEMETRY_USER } from '@client/core/telemetry/telemetry-user';
import { AuthenticationTokenService } from '@client/session/auth/authentication-token-service';
import { AuthenticationUrlService } from '@client/session/auth/authentication-url-service';
import { SignInEntry } from '@client/sign-in';
import { tellOfPageFailures } from '@client/start-up/page-failure';
import { NEVER } from 'rxjs';
import { AdminNavigationService } from './core/admin-navigation-service';
import { AdminSignInEntry } from './sign-in/admin-sign-in-entry';

function startAdmin(): void {
  leaveKeysToInputMethods();
  ensureLocalStorage();
  inject(MonitoringService);
  inject(AuthenticationUrlService);
  inject(PageTitleService).setProgram('Velmora Admin');
  tellOfPageFailures();
}

/** What the staff portal binds where it shares the client's requests, session and kit. */
export function provideAdmin(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(),
    importProvidersFrom(ApiModule.forRoot(AppConfig.api.apiConfig, AdminNavigationService)),
    { provide: ErrorHandler, useExisting: AppErrorHandler },
    { provide: TitleStrategy, useExisting: PageTitleService },
    { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
    // Staff are not named in the reports about the program.
    { provide: TELEMETRY_USER, useValue: NEVER },
    { provide: AccessTokenSource, useExisting: AuthenticationTokenService },
    { provide: SignInEntry, useExisting: AdminSignInEntry },
    provideAppInitializer(startAdmin),
  ]);
}
