import type { AccessToken } from '../../core/api/session-records';

/** What stops a sign-in; the last two are the client's own. An answer without a status is a success. */
export const LoginStatus = {
  mfaCode: 'mfaCode',
  mfaSetupRequired: 'mfaSetupRequired',
  mfaLocked: 'mfaLocked',
  loginError: 'loginError',
  unexpectedError: 'unexpectedError',
} as const;
export type LoginStatus = (typeof LoginStatus)[keyof typeof LoginStatus];

/** How a second-factor code was sent. */
export const MfaType = { sms: 1, email: 2 } as const;
export type MfaType = (typeof MfaType)[keyof typeof MfaType];

export const AuthProvider = { password: 1, google: 2, azureAd: 3 } as const;
export type AuthProvider = (typeof AuthProvider)[keyof typeof AuthProvider];

export const AuthPlatform = {
  web: 1,
  ios: 2,
  android: 3,
  /** The platform of a device; the desktop program has none. */
  getByDevice(device: string): number | undefined {
    return { web: 1, ios: 2, android: 3 }[device];
  },
} as const;

/** The token endpoint's answer to a refresh. */
export interface RefreshTokenResponse {
  accessToken: string;
  /** In seconds. */
  expiresIn: number;
  refreshToken: string;
  refreshTokenExpires: string;
  /** The current version of the browser build. */
  webVersion?: string;
}

/** The token endpoint's answer to a sign-in. */
export interface AuthenticationResponse extends RefreshTokenResponse {
  status?: LoginStatus;
  maskedPhoneNumber?: string;
  mfaCommunicationType?: MfaType;
  mfaPhoneSetupRequired?: boolean;
}

/** One way in which a user may sign in. */
export interface AuthProviderSettings {
  authenticationProvider: AuthProvider;
  clientId?: string;
  /** Microsoft only. */
  tenantId?: string;
  /** Google only, as the next. */
  androidClientId?: string;
  iosClientId?: string;
}

export type AuthProviders = Partial<Record<AuthProvider, AuthProviderSettings>>;

/** How far a sign-in came; with a token the user is signed in. */
export interface LoginResult {
  status?: LoginStatus;
  maskedPhoneNumber?: string;
  mfaCommunicationType?: MfaType;
  mfaPhoneSetupRequired?: boolean;
  token?: AccessToken;
}
