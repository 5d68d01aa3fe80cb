import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideRouter } from '@angular/router';
import { GROUP_MESSAGE_WIZARDS } from '../composer/group-messages/group-message-wizards';
import { AccessTokenSource } from '../core/api/access-token-source';
import type { ApiRequest, ApiResponse } from '../core/api/api-messages';
import { AuthApiService } from '../core/api/auth-api-service';
import { API_CONFIG, AppConfig } from '../core/config/app-config';
import { AUTH_NAVIGATION } from '../core/navigation/auth-navigation';
import { NavigationService } from '../core/navigation/navigation-service';
import type { UserRole } from '../core/navigation/user-role';
import { PLATFORM_SPECIFIC } from '../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../core/platform/web-platform-adapter';
import { Rights } from '../kit/requests/rights';
import type { Location, UserPermissions } from '../session/permissions/permissions';
import { PermissionsService } from '../session/permissions/permissions-service';
import { SignedInUser } from '../session/permissions/signed-in-user';

type TestUser = Partial<Omit<UserPermissions, 'phoneNumbers'>> & { phoneNumbers?: Partial<Location>[] };

/** Sends at once, so that a spec finds a request as soon as it has been asked for. */
class TestApiService extends AuthApiService {
  override request<T>(request: ApiRequest): Promise<ApiResponse<T>> {
    return this.requestUnauthorized(request);
  }
}

/**
 * A signed-in user for specs, of whom they say only what matters to them. The user has the dashboards of `phoneNumbers`,
 * else one with the id 1, and is on the first. Requests are answered with the `HttpTestingController`, and each address
 * may be opened; the `Router` tells which one is. The host is a browser.
 */
export class TestSession extends SignedInUser {
  readonly providers: (Provider | EnvironmentProviders)[] = [
    provideHttpClient(),
    provideHttpClientTesting(),
    provideRouter([{ path: '**', children: [] }]),
    { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
    { provide: API_CONFIG, useValue: AppConfig.api.apiConfig },
    { provide: AUTH_NAVIGATION, useExisting: NavigationService },
    { provide: AccessTokenSource, useValue: { resolveAccessToken: async () => ({ accessToken: 'test-token' }) } },
    { provide: AuthApiService, useFactory: () => new TestApiService() },
    { provide: PermissionsService, useValue: this },
    { provide: Rights, useValue: this },
    { provide: GROUP_MESSAGE_WIZARDS, useValue: {} },
  ];

  constructor(user: TestUser = {}) {
    super();
    this.signIn(user);
  }

  /** Puts another user, or the same one with other rights, in the place of the present one. */
  signIn({ phoneNumbers = [{ id: 1 }], ...user }: TestUser): void {
    this.setPermissions({ userId: 1, ...user, phoneNumbers } as UserPermissions);
    this.publishLocationList(phoneNumbers as Location[]);
    this.setLocation(undefined);
    if (phoneNumbers[0]) this.show(phoneNumbers[0]);
  }

  signOut(): void {
    this.setPermissions(undefined);
    this.setLocation(undefined);
  }

  /** Makes a dashboard current, be it the user's or not. */
  show(dashboard: Partial<Location>): void {
    this.setLocation(dashboard as Location);
    this.publishLocation(dashboard as Location);
  }

  async setCurrentLocationId(id: LocationId): Promise<Location | undefined> {
    const location = this.getLocationById(id);
    if (location) this.show(location);
    return location;
  }

  async getPermissionsAsync(): Promise<UserPermissions> {
    return this.permissions as UserPermissions;
  }

  async reloadPermissions(): Promise<UserPermissions | undefined> {
    return this.permissions;
  }

  async checkPermission(role: UserRole): Promise<boolean> {
    return this.holds(role);
  }
}
