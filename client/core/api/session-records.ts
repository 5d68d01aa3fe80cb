export interface AccessToken {
  accessToken: string;
  expiresIn: number;
  tokenType?: string | null;
  /** After this moment the client no longer uses the token. */
  expireTime: string;
}

export interface RefreshToken {
  refreshToken: string;
  userName: string;
}

/** What the service answers to a push registration. */
export interface PushRegistration {
  registrationId: string;
}

/** The session as the machine keeps it. */
export interface SessionRecord {
  accessToken?: AccessToken;
  refreshToken?: RefreshToken;
  pushRegistrationData?: PushRegistration;
}
