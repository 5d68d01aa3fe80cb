/*
 * Translates the server's sign-in answers into the shapes that the client works with. An answer of
 * the token endpoint is first mapped with defaults for what is absent, and the result is then
 * turned into the two tokens that a session record holds. The list of sign-in providers is folded
 * into one settings object for each provider. Nothing is kept between calls.
 */
import { Service } from '@angular/core';
import type { SessionRecord } from '../../core/api/session-records';
import { expireTimeIn } from './expire-time';
import type {
  AuthenticationResponse,
  AuthProviders,
  AuthProviderSettings,
  LoginStatus,
  MfaType,
  RefreshTokenResponse,
} from './login-models';
import { AuthPlatform, AuthProvider } from './login-models';

/** The token endpoint's answer as it is sent. */
export interface TokenDto {
  /**
   * Optional like the other fields, since an answer may bring a status in place of tokens.
   */
  access_token?: string;
  expires_in?: number;
  refresh_token?: string;
  refresh_token_expires?: string;
  webVersion?: string;
  status?: LoginStatus | '';
  maskedPhoneNumber?: string;
  mfaCommunicationType?: MfaType;
  mfaPhoneSetupRequired?: boolean;
}

/** One provider on one platform. */
export interface AuthProviderDto {
  authenticationProvider: AuthProvider;
  supportedPlatform: number;
  clientId?: string;
  tenantId?: string;
}

@Service()
export class AuthenticationMapService {
  mapAuthenticationResponse(dto: TokenDto): AuthenticationResponse {
    const { status, maskedPhoneNumber, mfaCommunicationType, mfaPhoneSetupRequired } = dto;
    // The token part is shared with the renewal, so both kinds of answer get the same defaults. An
    // empty status becomes undefined, which leaves callers one value for "no further step".
    return {
      ...this.mapRefreshTokenResponse(dto),
      status: status || undefined,
      maskedPhoneNumber,
      mfaCommunicationType,
      mfaPhoneSetupRequired,
    };
  }

  mapRefreshTokenResponse(dto: TokenDto): RefreshTokenResponse {
    // A missing token becomes an empty string, not undefined; callers test it for being empty
    // before they store anything.
    return {
      accessToken: dto.access_token ?? '',
      expiresIn: dto.expires_in ?? 0,
      refreshToken: dto.refresh_token ?? '',
      refreshTokenExpires: dto.refresh_token_expires ?? '',
      webVersion: dto.webVersion,
    };
  }

  /** The tokens of an answer that has just arrived, as the session keeps them. */
  mapTokens(
    { accessToken, expiresIn, refreshToken }: RefreshTokenResponse,
    userName: string,
  ): Required<Pick<SessionRecord, 'accessToken' | 'refreshToken'>> {
    const expireTime = expireTimeIn(expiresIn);
    // The user name is kept beside the refresh token because a renewal passes it on to the tokens
    // that replace these.
    return {
      accessToken: { accessToken, expiresIn, tokenType: null, expireTime },
      refreshToken: { refreshToken, userName },
    };
  }

  /** The providers by their number; Google has an id for each platform. */
  mapAuthenticationProviders(items: AuthProviderDto[] | undefined): AuthProviders {
    const result: AuthProviders = {};
    for (const { authenticationProvider, supportedPlatform, clientId, tenantId } of items ?? []) {
      // The first row of a provider creates its entry and later rows add to it. Google rows for
      // web, android and ios with the ids w, a and i give one entry with clientId w,
      // androidClientId a and iosClientId i.
      const settings: AuthProviderSettings = (result[authenticationProvider] ??= { authenticationProvider });
      // The platform does not matter here, so with several rows the last one's ids stay.
      if (authenticationProvider === AuthProvider.azureAd) Object.assign(settings, { clientId, tenantId });
      if (authenticationProvider !== AuthProvider.google) continue;
      if (supportedPlatform === AuthPlatform.web) settings.clientId = clientId;
      if (supportedPlatform === AuthPlatform.android) settings.androidClientId = clientId;
      if (supportedPlatform === AuthPlatform.ios) settings.iosClientId = clientId;
    }
    return result;
  }
}
