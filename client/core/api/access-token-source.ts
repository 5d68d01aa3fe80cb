/** Where authenticated requests get their token from; the session binds it at start-up. */
export abstract class AccessTokenSource {
  abstract resolveAccessToken(): Promise<{ accessToken: string } | undefined>;
  /** The server does not take this token, perhaps because it has ended early. Whether there is another one by now. */
  abstract renewToken(accessToken: string): Promise<boolean>;
  /** The server takes neither this token nor one before it: its session ends, and the login page opens. */
  abstract refuseToken(accessToken: string): Promise<void>;
}
