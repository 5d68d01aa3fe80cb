import { computed, signal } from '@angular/core';
import type { Observable, Subscription } from 'rxjs';
import { EMPTY, merge, of, Subject } from 'rxjs';
import type { PageKey } from '../../core/navigation/pages';
import { pages } from '../../core/navigation/pages';
import { UserRole } from '../../core/navigation/user-role';
import type { Rights } from '../../kit/requests/rights';
import { fillReferralUser, identifyToAnalytics, identifyToGuidance, loadReferralWidget } from './outside-services';
import { composeLockMessage, holdsRole } from './permission-rules';
import type { Location, UserPermissions, UserProfile } from './permissions';

/** The present value at once when there is one, then each new one. */
function presentAndNext<T>(next$: Observable<T>, present: T | undefined): Observable<T> {
  return merge(next$, present === undefined ? EMPTY : of(present));
}

/** What the client knows of the signed-in user. The channels stay over a logout; their last values do not. */
export class SignedInUser implements Rights {
  private readonly record = signal<UserPermissions | undefined>(undefined);
  private readonly location = signal<Location | undefined>(undefined);
  private readonly locationId = computed(() => this.location()?.id);
  private readonly profile = computed<UserProfile | undefined>(() => {
    const permissions = this.record();
    if (!permissions) return undefined;
    const { firstName, lastName, userName, profileImageUrl } = permissions;
    return { firstName, lastName, userName, profileImageUrl };
  });
  private readonly locationChanged$ = new Subject<Location>();
  private readonly locationListChanged$ = new Subject<readonly Location[]>();
  private readonly locationUpdated$ = new Subject<Location>();
  private updatedLocation?: Location;
  /** The role that the open page asks for. */
  protected readonly lastAccessRole = signal<UserRole | undefined>(undefined);

  /** The user has every message signed; composers take it as their default. */
  useAutoSignature = false;

  get permissions(): UserPermissions | undefined {
    return this.record();
  }

  get currentLocation(): Location | undefined {
    return this.location();
  }

  /** Which dashboard is current, for whoever loads something of it: each text that waits there changes its record. */
  get currentLocationId(): LocationId | undefined {
    return this.locationId();
  }

  /** The same, for pages that not everybody may open: none where the open page is about to be left for want of its role. */
  get pageLocationId(): LocationId | undefined {
    const role = this.lastAccessRole();
    return role && !this.holds(role) ? undefined : this.locationId();
  }

  get selectedLocation(): Location | undefined {
    return this.location();
  }

  get userProfile(): UserProfile | undefined {
    return this.profile();
  }

  get userId(): number | undefined {
    return this.permissions?.userId;
  }

  get accountId(): number | undefined {
    return this.permissions?.accountId;
  }

  get isAdministrator(): boolean {
    return Boolean(this.permissions?.isAdministrator);
  }

  get isHIPAA(): boolean {
    return Boolean(this.permissions?.isHIPAA);
  }

  get p2pEnabled(): boolean {
    return Boolean(this.permissions?.p2pEnabled);
  }

  get reviewsEnabled(): boolean {
    return Boolean(this.permissions?.reviewsEnabled);
  }

  /** By the id that something was begun with, since rights and dashboards may have been taken away meanwhile. */
  holds(role: UserRole, dashboardId?: LocationId): boolean {
    if (dashboardId === undefined) return holdsRole(role, this.permissions, this.currentLocation);
    const location = this.getLocationById(dashboardId);
    return !!location && holdsRole(role, this.permissions, location);
  }

  /** Whether the user may open a page on the current dashboard. */
  mayOpen(page: PageKey): boolean {
    const { role } = pages[page];
    return !role || this.holds(role);
  }

  /** Whether the user may change what belongs to a dashboard, such as its tags and groups. */
  isManagerOf(dashboardId?: LocationId): boolean {
    return this.holds(UserRole.Manager, dashboardId);
  }

  getLocationById(id: LocationId | undefined): Location | undefined {
    return this.permissions?.phoneNumbers.find((location) => location.id === id);
  }

  /** The only way to change what is known of a dashboard. */
  changeLocation(id: LocationId | undefined, changes: Partial<Location>): void {
    const { permissions } = this;
    const before = this.getLocationById(id);
    if (!permissions || !before) return;
    const location = { ...before, ...changes };
    const phoneNumbers = permissions.phoneNumbers.map((each) => (each === before ? location : each));
    this.record.set({ ...permissions, phoneNumbers });
    if (id === this.currentLocationId) this.location.set(location);
  }

  /** The current dashboard at once when there is one, then each new one. */
  subscribeLocationChanged(callback: (location: Location) => void): Subscription {
    return presentAndNext(this.locationChanged$, this.currentLocation).subscribe(callback);
  }

  /**
   * The same for whoever writes to a dashboard's customers, but without one that takes the place of another that the user
   * has lost: those customers must not be written to from its number.
   */
  subscribeLocationChosen(callback: (location: Location) => void): Subscription {
    let last: Location | undefined;
    let isChosen = true;
    return this.subscribeLocationChanged((location) => {
      if (location.id !== last?.id) isChosen = !last || !!this.getLocationById(last.id);
      last = location;
      if (isChosen) callback(location);
    });
  }

  subscribeLocationListChanged(callback: (locations: readonly Location[]) => void): Subscription {
    return presentAndNext(this.locationListChanged$, this.permissions?.phoneNumbers).subscribe(callback);
  }

  /** Dashboards whose name was edited. */
  subscribeLocationUpdated(callback: (location: Location) => void): Subscription {
    return presentAndNext(this.locationUpdated$, this.updatedLocation).subscribe(callback);
  }

  locationUpdated(location: Location): void {
    this.updatedLocation = location;
    this.locationUpdated$.next(location);
  }

  setEmailVerified(): void {
    if (this.permissions) this.record.set({ ...this.permissions, isEmailVerified: true });
  }

  /** Without a reason the account is free again. The last one stays for the page that still shows it. */
  setLock(accountLockedReasonId?: number): void {
    if (!this.permissions) return;
    const isLockedOut = accountLockedReasonId !== undefined;
    this.record.set({ ...this.permissions, isLockedOut, ...(isLockedOut ? { accountLockedReasonId } : {}) });
  }

  /** The user has changed the own name or picture. */
  updateProfile({ firstName, lastName, userName, profileImageUrl }: UserProfile): void {
    if (!this.permissions) return;
    this.record.set({ ...this.permissions, firstName, lastName, userName, profileImageUrl });
  }

  getComposeLockMessage(location?: Location): string | undefined {
    return composeLockMessage(location);
  }

  setupUserLine(location: Location): void {
    if (this.permissions) identifyToGuidance(this.permissions, location);
  }

  setupPendoLine(location: Location): void {
    if (this.permissions) identifyToAnalytics(this.permissions, location);
  }

  populateRFDataForReferrals(): void {
    try {
      if (this.userProfile) fillReferralUser(this.userProfile, this.permissions);
    } catch (error) {
      console.log('populateRFDataForReferrals: Error populating RF data:', error);
    }
  }

  preloadRFPopupScript(): void {
    this.populateRFDataForReferrals();
    void loadReferralWidget();
  }

  protected setPermissions(permissions: UserPermissions | undefined): void {
    this.record.set(permissions);
    this.useAutoSignature = Boolean(permissions?.setAutoSignatureToAllMessages);
    // The new list already has the new names.
    this.updatedLocation = undefined;
  }

  protected setLocation(location: Location | undefined): void {
    this.location.set(location);
  }

  protected publishLocation(location: Location): void {
    this.locationChanged$.next(location);
  }

  protected publishLocationList(locations: readonly Location[]): void {
    this.locationListChanged$.next(locations);
  }
}
