import { provideHttpClient } from '@angular/common/http';
import type { EnvironmentProviders, Type } from '@angular/core';
import {
  ErrorHandler,
  importProvidersFrom,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { RouteReuseStrategy, TitleStrategy } from '@angular/router';
import { AccessTokenSource } from '../core/api/access-token-source';
import { ApiModule } from '../core/api/api-module';
import { AppConfig } from '../core/config/app-config';
import { deployment } from '../core/config/deployment';
import { leaveKeysToInputMethods } from '../core/dom/input-method-keys';
import { raiseSwipeEvents } from '../core/dom/swipe-events';
import { NavigationService } from '../core/navigation/navigation-service';
import { PageTitleService } from '../core/navigation/page-title-service';
import { loadOutsideScripts, offerReferralWidget } from '../core/platform/outside-scripts';
import type { PlatformAdapter } from '../core/platform/platform-adapter';
import { PLATFORM_SPECIFIC } from '../core/platform/platform-adapter';
import { PlatformService } from '../core/platform/platform-service';
import { ensureLocalStorage } from '../core/storage/page-storage';
import { AppErrorHandler } from '../core/telemetry/app-error-handler';
import { MonitoringService } from '../core/telemetry/monitoring-service';
import { TELEMETRY_USER } from '../core/telemetry/telemetry-user';
import { Rights } from '../kit/requests/rights';
// Not by the features' indexes: what else those name would be loaded with the sign-in page.
import { MessagingService } from '../messaging/messaging-service';
import { CONTACT_PAYMENTS } from '../contacts/edit-dialog/contact-payments';
import { PaymentDomainService } from '../payments/payment-domain-service';
import { SmsHostingNavigationService } from '../account/onboarding/sms-hosting-navigation-service';
import { AuthenticationTokenService } from '../session/auth/authentication-token-service';
import { AuthenticationUrlService } from '../session/auth/authentication-url-service';
import { AppBusService } from '../session/bus/app-bus-service';
import { MessageComposer } from '../session/navigation/message-composer';
import { PhonesWizard } from '../session/guards/phones-wizard';
import { PermissionsService } from '../session/permissions/permissions-service';
import { ALERT_AUDIO } from '../session/preferences/alert-audio';
import { DraftStore } from '../composer/drafts/draft-store';
import { GROUP_MESSAGE_WIZARDS } from '../composer/group-messages/group-message-wizards';
import { PaymentRequester } from '../composer/payments/payment-requester';
import { PortalEntryService } from '../sign-in/portal-entry-service';
import { SignInEntry } from '../sign-in/sign-in-entry';
import { TEMPLATES_SELECTOR } from '../composer/templates/templates-selector';
import { LateQueueRemoval } from './late-queue-removal';
import { tellOfPageFailures } from './page-failure';

/** Runs before the first page is chosen. The order counts: whoever announces something comes after its listeners. */
function startClient(): void {
  leaveKeysToInputMethods();
  ensureLocalStorage();
  const appBusService = inject(AppBusService);
  inject(MonitoringService);
  const authenticationUrlService = inject(AuthenticationUrlService);
  const { device } = inject(PlatformService);
  inject(NavigationService);
  // Here already, since the page may have been left with drafts of a user who is signed out by now.
  inject(DraftStore);
  tellOfPageFailures();
  appBusService.onStart();
  void authenticationUrlService.tryLoginByUrl();
  // Here already, so that the permissions come while the first page's code still loads.
  inject(PermissionsService);
  // Here already, since the click that signs in or opens the queue may be the last before a text comes.
  inject(ALERT_AUDIO);
  raiseSwipeEvents(document);
  loadOutsideScripts(deployment.scripts);
  // The desktop program does without the referral programme.
  if (device === 'web') offerReferralWidget(deployment.scripts.referrals);
}

/** What both doors to the client provide, each with the adapter of its host. */
export function provideClient(adapter: Type<PlatformAdapter>): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(),
    importProvidersFrom(ApiModule.forRoot(AppConfig.api.apiConfig, NavigationService)),
    { provide: ErrorHandler, useExisting: AppErrorHandler },
    { provide: TitleStrategy, useExisting: PageTitleService },
    { provide: RouteReuseStrategy, useExisting: LateQueueRemoval },
    { provide: PLATFORM_SPECIFIC, useClass: adapter },
    { provide: TELEMETRY_USER, useFactory: () => inject(AppBusService).onPermissions$ },
    { provide: AccessTokenSource, useExisting: AuthenticationTokenService },
    { provide: SignInEntry, useExisting: PortalEntryService },
    { provide: Rights, useExisting: PermissionsService },
    { provide: MessageComposer, useExisting: MessagingService },
    { provide: PhonesWizard, useExisting: SmsHostingNavigationService },
    { provide: PaymentRequester, useExisting: PaymentDomainService },
    {
      provide: TEMPLATES_SELECTOR,
      useValue: async () => (await import('../templates')).TemplatesSelectorComponent,
    },
    {
      provide: GROUP_MESSAGE_WIZARDS,
      useValue: {
        groupMessage: async () =>
          (await import('../group-messages/wizard/group-messages-wizard')).GroupMessagesWizardComponent,
        mergeMessage: async () =>
          (await import('../group-messages/wizard/merge-messages-wizard')).MergeMessagesWizardComponent,
      },
    },
    {
      provide: CONTACT_PAYMENTS,
      useValue: async () => (await import('../payments')).ContactPaymentsPageComponent,
    },
    provideAppInitializer(startClient),
  ]);
}
