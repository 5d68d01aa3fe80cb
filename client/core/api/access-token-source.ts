/** Where authenticated requests get their token from; the session binds it at start-up. */
export abstract class AccessTokenSource {
  abstract resolveAccessToken(): Promise<{ accessToken: string } | undefined>;
  /** The server no longer takes this token: its session ends, and the login page opens. */
  abstract refuseToken(accessToken: string): Promise<void>;
}
