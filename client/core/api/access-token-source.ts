/** Where authenticated requests get their token from; the session binds it at start-up. */
export abstract class AccessTokenSource {
  abstract resolveAccessToken(): Promise<{ accessToken: string } | undefined>;
  /** Closes all dialogs and shows the login page. */
  abstract localLogin(): void;
}
