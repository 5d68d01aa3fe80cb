import { DOCUMENT, inject, Service } from '@angular/core';
import type { NotificationRequest } from '../../../app/bridge';
import { deployment } from '../../core/config/deployment';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PlatformService } from '../../core/platform/platform-service';
import { ShellBridgeService } from '../../core/platform/shell-bridge-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { SessionService } from '../auth/session-service';
import { AppBusService } from '../bus/app-bus-service';
import { PushNotificationsApiService } from './push-notifications-api-service';

/** What the service says of a text that came in. */
interface PushMessage {
  notification?: { title?: string; body?: string };
  data?: { contactId?: string };
}

const retryDelay = 30_000;
const resource = 'pushRegistration';

/** Has the shell receive the signed-in user's push messages, and shows those that the user would miss. */
@Service()
export class DesktopPushService {
  private readonly shellBridgeService = inject(ShellBridgeService);
  private readonly pushNotificationsApiService = inject(PushNotificationsApiService);
  private readonly sessionService = inject(SessionService);
  private readonly platformService = inject(PlatformService);
  private readonly navigationService = inject(NavigationService);
  private readonly dialogService = inject(DialogService);
  private readonly bus = inject(AppBusService);
  private readonly document = inject(DOCUMENT);

  /** Whose messages are to arrive. */
  private userId?: number;
  /** The address for which that user is registered. */
  private token?: string;
  /** Registrations and their removal, one after another. */
  private work = Promise.resolve();
  private retry?: ReturnType<typeof setTimeout>;

  constructor() {
    const { shellBridgeService, bus } = this;
    if (!shellBridgeService.isInShell() || !deployment.push.applicationId) return;
    shellBridgeService.on('registerPushAfterSleep', () => this.start(true));
    shellBridgeService.on('TOKEN_UPDATED', (token) => this.register(token));
    shellBridgeService.on('NOTIFICATION_SERVICE_STARTED', (token) => this.register(token));
    shellBridgeService.on('NOTIFICATION_SERVICE_ERROR', (error) => this.startLater(error));
    shellBridgeService.on('NOTIFICATION_RECEIVED', (message) => void this.show(Object(message)));
    shellBridgeService.on('notificaiton:click', (request) => this.open(request));
    // The registration was stored with the session before, which may have expired.
    bus.onLogin$.subscribe(() => this.forgetUser());
    bus.onPermissions$.subscribe(({ userId }) => {
      if (userId === this.userId) return;
      this.forgetUser();
      this.userId = userId;
      bus.onRegisterResourseToDispose(resource);
      this.start(false);
    });
    bus.onBeforeLogout$.subscribe(() => this.unregister());
    bus.onLogout$.subscribe(() => this.forgetUser());
  }

  private start(force: boolean): void {
    clearTimeout(this.retry);
    const { applicationId, projectId, apiKey, vapidKey } = deployment.push;
    this.shellBridgeService.send('START_NOTIFICATION_SERVICE', applicationId, projectId, apiKey, vapidKey, force);
  }

  /** A machine that wakes up may still be without a network. */
  private startLater(error: unknown): void {
    console.warn('Push messages do not arrive at present.', error);
    clearTimeout(this.retry);
    if (this.userId !== undefined) this.retry = setTimeout(() => this.start(false), retryDelay);
  }

  private register(token: string): void {
    const { userId } = this;
    if (userId === undefined || token === this.token) return;
    this.token = token;
    this.work = this.work.then(async () => {
      if (userId !== this.userId || token !== this.token) return;
      try {
        const session = await this.sessionService.getSession();
        if (!session) return;
        const registration = await this.pushNotificationsApiService.pushNotifications(
          token,
          this.platformService.device,
        );
        const { registrationId } = registration;
        if (!registrationId) return;
        await this.sessionService.setPushRegistration({ ...registration, registrationId });
        const before = session.pushRegistrationData?.registrationId;
        if (before && before !== registrationId) await this.remove(before);
      } catch (error) {
        if (token === this.token) this.token = undefined;
        this.startLater(error);
      }
    });
  }

  /** The session is kept until this is over. */
  private unregister(): void {
    this.forgetUser();
    this.work = this.work.then(async () => {
      const registration = await this.sessionService.getPushRegistration();
      if (registration) await this.remove(registration.registrationId);
      this.bus.onResourseWasDisposed(resource);
    });
  }

  private async remove(registrationId: string): Promise<void> {
    try {
      await this.pushNotificationsApiService.removePushNotifications(registrationId);
    } catch (error) {
      // The service also forgets registrations that nothing answers for.
      console.warn('A push registration could not be removed.', error);
    }
  }

  private forgetUser(): void {
    this.userId = undefined;
    this.token = undefined;
    clearTimeout(this.retry);
  }

  private async show({ notification, data }: PushMessage): Promise<void> {
    if (this.userId === undefined || !notification || this.document.hasFocus()) return;
    // Whoever looks at the sign-in page after the session has expired need not be the user.
    if (!(await this.sessionService.getSession())) return;
    const { title = '', body = '' } = notification;
    this.shellBridgeService.send('notificaiton:show', { title, body, contactId: data?.contactId });
  }

  private open({ contactId }: NotificationRequest): void {
    if (!contactId) return;
    this.dialogService.closeAll();
    this.navigationService.navigateToThread(contactId);
  }
}
