import { DOCUMENT, inject, Service, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { Subscription } from 'rxjs';
import { distinctUntilChanged, filter, firstValueFrom, map, merge, of } from 'rxjs';
import { AheadService } from '../../core/api/ahead-service';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { NavigationService } from '../../core/navigation/navigation-service';
import type { UserRole } from '../../core/navigation/user-role';
import { PlatformService } from '../../core/platform/platform-service';
import { UserSettingsService } from '../../core/storage/user-settings-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AuthenticationTokenService } from '../auth/authentication-token-service';
import { SessionService } from '../auth/session-service';
import { AppBusService } from '../bus/app-bus-service';
import { SignalRService } from '../hub/signal-r-service';
import { FeatureFlagsService } from './feature-flags-service';
import { identifyToTags } from './outside-services';
import { LoadFailureDialogComponent } from './load-failure-dialog/load-failure-dialog';
import { rightsOf } from './permission-rules';
import type { Location, UserPermissions } from './permissions';
import { PermissionsApiService } from './permissions-api-service';
import { ResourceReleaseService } from './resource-release-service';
import { SignedInUser } from './signed-in-user';

/** How far the client is with learning who is signed in. */
export type PermissionsState = 'loading' | 'ready' | 'notLogged' | 'failed';

/** What a user's settings on this machine hold for this service. */
interface DashboardSettings {
  lastLocationId?: LocationId;
}

/** The one owner of who the signed-in user is, which dashboards the user may open, and which one is current. */
@Service()
export class PermissionsService extends SignedInUser {
  private readonly aheadService = inject(AheadService);
  private readonly apiService = inject(PermissionsApiService);
  private readonly featureFlagsService = inject(FeatureFlagsService);
  private readonly sessionService = inject(SessionService);
  private readonly authenticationTokenService = inject(AuthenticationTokenService);
  private readonly signalRService = inject(SignalRService);
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly navigationService = inject(NavigationService);
  private readonly platformService = inject(PlatformService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly resourceReleaseService = inject(ResourceReleaseService);
  private readonly dialogService = inject(DialogService);
  private readonly hasChangesService = inject(HasChangesService);
  private readonly bus = inject(AppBusService);
  private readonly router = inject(Router);

  private readonly loadState = signal<PermissionsState>('loading');
  readonly state = this.loadState.asReadonly();
  /** Counts the loads, so that each can tell whether a newer one or a logout has overtaken it. */
  private loads = 0;
  private lastLoad: Promise<UserPermissions | undefined> = Promise.resolve(undefined);
  /** The next load that succeeds has to tell everybody the current dashboard. */
  private isLocationDue = false;
  private signalRStateSubscription?: Subscription;

  /** The user is inside the number-setup workflow, which leads the user itself. */
  isInSmsHosting = false;
  /** A page of the portal is open. A lock covers it, with all that is being written there, until the account is free. */
  isInPortal = false;
  logoutInProcess = false;

  constructor() {
    super();
    this.vlmSpinnerService.showGlobalSpinner(true);
    void this.initPermissions();
    this.bus.onLogin$.subscribe(() => {
      this.aheadService.dropAll();
      // Whoever signs in again does not wait for what the last logout still had to release.
      if (this.logoutInProcess) this.endLogout();
      this.loadState.set('loading');
      void this.initPermissions();
    });
    this.signalRService.setEventListener('accountLocked', (reasonId?: number | null) => {
      if (!this.permissions) return;
      this.setLock(reasonId ?? undefined);
      this.checkAccountLockedInternal();
    });
    this.signalRService.connectionStatedChanged.pipe(distinctUntilChanged()).subscribe(() => void this.checkRights());
    const { location } = inject(DOCUMENT);
    // What this tab shows is not the next user's, and what it sends would go out in that user's name.
    this.sessionService.userChanged$.subscribe(() => {
      if (this.permissions) location.reload();
    });
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      let route = this.router.routerState.snapshot.root;
      while (route.firstChild) route = route.firstChild;
      if (!route.data['accessRole']) this.lastAccessRole.set(undefined);
    });
  }

  /** Waits until the signed-in user's permissions are there, if need be for the next sign-in. */
  getPermissionsAsync(): Promise<UserPermissions> {
    return firstValueFrom(
      merge(of(undefined), this.bus.onPermissions$).pipe(
        filter(() => this.state() === 'ready'),
        map(() => this.permissions as UserPermissions),
      ),
    );
  }

  /** As `getPermissionsAsync`, but answers none when nobody is signed in. */
  getPermissionsOrNotLoggedAsync(): Promise<UserPermissions | undefined> {
    return firstValueFrom(
      merge(of(undefined), this.bus.onPermissions$, this.bus.onNotLogged$).pipe(
        filter(() => this.state() === 'ready' || this.state() === 'notLogged'),
        map(() => this.permissions),
      ),
    );
  }

  /** The permissions once no load runs any more; none when the last one failed or found nobody signed in. */
  async whenLoaded(): Promise<UserPermissions | undefined> {
    const load = this.lastLoad;
    const permissions = await load;
    return load === this.lastLoad ? permissions : this.whenLoaded();
  }

  /** Loads the permissions; a reload tells nobody the current dashboard unless asked to. */
  async initPermissions(reload = false, announce = false): Promise<UserPermissions | undefined> {
    if (this.logoutInProcess) return undefined;
    this.isLocationDue ||= announce || !reload;
    this.lastLoad = this.load();
    return this.whenLoaded();
  }

  reloadPermissions(announce?: boolean): Promise<UserPermissions | undefined> {
    return this.initPermissions(true, announce);
  }

  async refreshPermissionsAndSetCurrentLocationById(id: LocationId): Promise<void> {
    const isLoaded = await this.reloadPermissions();
    // A dashboard that is missing after a failure may only be new.
    if (isLoaded || this.getLocationById(id)) await this.setCurrentLocationId(id);
  }

  async initializePermissions(reload = false, announce = false): Promise<void> {
    const load = this.loads;
    const { permissions } = this;
    if (!permissions) return;
    const { userId, userName, accountId, phoneNumbers } = permissions;
    this.checkAccountLockedInternal();
    this.signalRStateSubscription?.unsubscribe();
    this.signalRStateSubscription = this.signalRService.connectionStatedChanged.subscribe((isConnected) => {
      if (!isConnected) return;
      this.signalRService.joinGroup(`account_${accountId}`);
      // Pages catch up once they can: after a lock the server ends the connection, and the next one gets here.
      if (!this.permissions?.isLockedOut) void this.signalRService.joinAllGroups();
    });
    void this.startHub(load);
    const { lastLocationId } = await this.userSettingsService.getSettings<DashboardSettings>(userId);
    if (load !== this.loads) return;

    this.publishLocationList(phoneNumbers);
    const before = this.currentLocation;
    const isSilent = reload && !announce;
    // Another tab may have stored its own dashboard; a silent reload must not put it under the screens of this one.
    const ids = isSilent ? [before?.id, lastLocationId] : [lastLocationId ?? before?.id];
    const location = ids.map((id) => this.getLocationById(id)).find(Boolean) ?? phoneNumbers[0];
    this.setLocation(location);
    if (location && (!isSilent || before?.id !== location.id)) {
      this.isLocationDue = false;
      this.publishLocation(location);
      if (this.platformService.hasUserlane) this.setupUserLine(location);
      if (this.platformService.hasPendo) this.setupPendoLine(location);
      this.preloadRFPopupScript();
    }
    this.loadState.set('ready');
    this.bus.onPermissions({ userId, userName, accountId });
    if (this.platformService.hasGtag) identifyToTags(userId);
  }

  /** Makes a dashboard of the user current. Answers nothing for one that they have lost, and tells them. */
  async setCurrentLocationId(id: LocationId): Promise<Location | undefined> {
    const location = this.getLocationById(id);
    if (this.userId === undefined) return undefined;
    if (!location) {
      this.vlmNotificationService.showError('You have no access to this dashboard any more.');
      return undefined;
    }
    this.setLocation(location);
    try {
      const settings = await this.userSettingsService.getSettings<DashboardSettings>(this.userId);
      await this.userSettingsService.saveSettings(this.userId, { ...settings, lastLocationId: id });
    } catch (error) {
      console.warn('The current dashboard will not be remembered.', error);
    }
    // The user may have moved on meanwhile.
    if (id !== this.currentLocationId) return location;
    this.publishLocation(location);
    if (this.platformService.hasUserlane) this.setupUserLine(location);
    this.checkOpenPage();
    return location;
  }

  setSmsHostingMode(isInSmsHosting: boolean): void {
    this.isInSmsHosting = isInSmsHosting;
  }

  async checkAccountLocked(): Promise<boolean> {
    await this.getPermissionsAsync();
    return this.checkAccountLockedInternal();
  }

  /** Whether the account may be used; if not, the user is shown what explains or mends it. */
  checkAccountLockedInternal(): boolean {
    if (!this.permissions?.isEmailVerified) {
      if (!this.navigationService.isEmailVerification()) this.navigationService.navigateToSmsHosting();
      return false;
    }
    if (!this.permissions.isLockedOut) return true;
    if (!this.isInPortal) this.navigationService.navigateToLockedOut();
    return false;
  }

  async checkPermission(role: UserRole, navigate = true): Promise<boolean> {
    await this.getPermissionsAsync();
    return this.checkPermissionInternal(role, navigate);
  }

  /** Whether the user holds the role on the current dashboard; a page that asks is left when it is lost later. */
  checkPermissionInternal(role: UserRole, navigate = true): boolean {
    const isHeld = this.holds(role);
    if (!navigate) return isHeld;
    this.lastAccessRole.set(role);
    if (!isHeld) this.navigationService.navigateToUnautorized();
    return isHeld;
  }

  /** The browser extension is a feature of its own; every other program is open to all. */
  async checkCeFeature(): Promise<boolean> {
    if (this.platformService.platform !== 'ce') return true;
    return (await this.getPermissionsAsync()).enabledFeatures.includes('ce');
  }

  async checkMfaSetupRequired(): Promise<boolean> {
    return Boolean((await this.getPermissionsAsync()).isMfaSetupRequired);
  }

  checkIfAllResourcesWereDisposed(): boolean {
    return this.resourceReleaseService.areAllReleased();
  }

  /**
   * Signs the user out, unless unsaved edits keep the user here; the session is cleared once the resources that need it
   * are released.
   */
  async logout(): Promise<void> {
    // While the account is locked nothing can be saved, so nobody is asked whether to.
    const mayGo = this.permissions?.isLockedOut || (await this.hasChangesService.canMove());
    if (!mayGo || this.logoutInProcess) return;
    this.hasChangesService.clearChanges();
    this.logoutInProcess = true;
    this.loads++;
    this.lastLoad = Promise.resolve(undefined);
    this.resourceReleaseService.listen(() => {
      this.authenticationTokenService.logout();
      this.endLogout();
    });
    setTimeout(() => {
      if (this.platformService.isNavigateToLoginPage) this.navigationService.navigateToLogin();
      else this.authenticationTokenService.localLogin();
    }, 100);
    this.bus.onBeforeLogout();
    // Those that are under the cover of a lock are not the next user's.
    this.dialogService.closeAll();
    this.setPermissions(undefined);
    this.loadState.set('notLogged');
    this.resourceReleaseService.startTimeout();
    this.bus.onResourseWasDisposed('logout');
    // Last, so that nothing keeps the session.
    await this.signalRService.stop();
  }

  /** The first page comes first: it makes up for what it has missed by the time the hub is there. */
  private async startHub(load: number): Promise<void> {
    await whenIdle();
    if (load === this.loads) await this.signalRService.start();
  }

  /**
   * The server ends the connection of whoever loses a dashboard or the session, and before it is up nobody hears of that
   * or of a lock. A refusal leads to the login page; any other failure says nothing about rights.
   */
  private async checkRights(): Promise<void> {
    // The number set-up leads its user itself.
    if (!this.permissions || this.isInSmsHosting) return;
    const latest = await this.apiService.getPermissions().catch(() => undefined);
    if (!latest || !this.permissions || rightsOf(latest) === rightsOf(this.permissions)) return;
    await this.reloadPermissions();
    this.checkOpenPage();
  }

  private checkOpenPage(): void {
    const role = this.lastAccessRole();
    if (role) this.checkPermissionInternal(role);
  }

  private endLogout(): void {
    this.resourceReleaseService.stop();
    this.logoutInProcess = false;
    this.loadState.set('notLogged');
    this.forgetUser();
  }

  /** Lets go of all that belonged to the last user; who keeps more of it hears `onLogout`. */
  private forgetUser(): void {
    this.aheadService.dropAll();
    this.setPermissions(undefined);
    this.setLocation(undefined);
    this.lastAccessRole.set(undefined);
    this.isInSmsHosting = false;
    this.bus.onLogout();
  }

  private async load(): Promise<UserPermissions | undefined> {
    const load = ++this.loads;
    try {
      if (!this.sessionService.isSessionExist(await this.sessionService.getSession())) {
        if (load === this.loads) this.endWithoutUser();
        return undefined;
      }
      void this.featureFlagsService.loadFeatureFlags();
      const permissions = await this.apiService.getPermissions();
      if (load !== this.loads) return undefined;
      this.authenticationTokenService.closeLoginDialog();
      if (this.permissions && this.userId !== permissions.userId) {
        // Another user has signed in where a session had merely expired: the hub still knows the first one.
        await this.signalRService.stop();
        if (load !== this.loads) return undefined;
        this.forgetUser();
      }
      this.setPermissions(permissions);
      // On their way already, unless they were another user's. Whoever needs them waits for them.
      void this.featureFlagsService.loadFeatureFlags();
      await this.initializePermissions(true, this.isLocationDue);
      if (load !== this.loads) return undefined;
      setTimeout(() => this.vlmSpinnerService.showGlobalSpinner(false), 300);
      return permissions;
    } catch (error) {
      console.error('The permissions cannot be loaded.', error);
      if (load === this.loads) await this.endFailed(load);
      return undefined;
    }
  }

  private endWithoutUser(): void {
    this.vlmSpinnerService.showGlobalSpinner(false);
    if (this.permissions) this.forgetUser();
    this.loadState.set('notLogged');
    this.bus.onNotLogged();
  }

  private async endFailed(load: number): Promise<void> {
    this.vlmSpinnerService.showGlobalSpinner(false);
    // A refused session has already led to the login page; without a connection it counts as still there.
    const isSignedIn = await this.authenticationTokenService.isAuthenticated().catch(() => true);
    if (load !== this.loads) return;
    if (!isSignedIn) {
      this.endWithoutUser();
      return;
    }
    if (this.state() === 'loading') this.loadState.set('failed');
    if (this.router.navigated) {
      this.vlmNotificationService.showErrorWithPhone('There was a problem loading your account.');
    } else {
      void this.offerRetry();
    }
  }

  /** While the first page waits for the permissions, the window has nothing else to show. */
  private async offerRetry(): Promise<void> {
    const headline = 'There was a problem loading your account.';
    const options = { escapable: false, dismissable: false };
    if (await this.dialogService.ask(LoadFailureDialogComponent, headline, options)) return this.logout();
    this.vlmSpinnerService.showGlobalSpinner(true);
    this.loadState.set('loading');
    await this.initPermissions();
  }
}
