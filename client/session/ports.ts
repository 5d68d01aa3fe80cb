import type { Observable, Subscription } from 'rxjs';
import type { ApiRequest, ApiResponse } from '../core/api/api-messages';

// What the session uses of services that are still being built, by their names and signatures.

export abstract class AuthApiService {
  abstract request<T>(request: ApiRequest): Promise<ApiResponse<T>>;
  abstract createGetRequest(url: string, params?: object, expand?: boolean): ApiRequest;
  abstract createDeleteRequest(url: string, params?: object, body?: unknown, expand?: boolean): ApiRequest;
  abstract createPutRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest;
  abstract createPostRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest;
  abstract getWSRoot(): string;
}

export abstract class PlatformService {
  abstract readonly platform: string;
  abstract readonly device: string;
  abstract readonly isNavigateToLoginPage: boolean;
  abstract readonly hasUserlane: boolean;
  abstract readonly hasPendo: boolean;
  abstract readonly hasGtag: boolean;
}

export abstract class NavigationService {
  abstract navigateToLogin(): void;
  abstract navigateToLockedOut(): void;
  abstract navigateToSmsHosting(): void;
  abstract navigateToUnautorized(): void;
  abstract navigateToCeDisabled(): void;
  abstract isEmailVerification(): boolean;
  abstract subscribeNavigationEnd(callback: (end: { url: string }) => void): Subscription;
}

export abstract class VlmSpinnerService {
  abstract showGlobalSpinner(show: boolean, name?: string): void;
}

export abstract class VlmNotificationService {
  abstract showErrorWithPhone(message: unknown): unknown;
  abstract showError2(headline: string, message: unknown): unknown;
}

export abstract class AuthenticationTokenService {
  abstract closeLoginDialog(): void;
  abstract isAuthenticated(): Promise<boolean>;
  abstract localLogin(): void;
  abstract logout(): void;
}

export abstract class SignalRService {
  abstract readonly connectionStatedChanged: Observable<boolean>;
  abstract start(): Promise<void>;
  abstract stop(): Promise<void>;
  abstract joinGroup(name: string): void;
  abstract joinAllGroups(): void;
}
