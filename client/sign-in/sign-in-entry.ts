/** Where a sign-in leads to. The client and the staff portal share the sign-in page, and each binds its own. */
export abstract class SignInEntry {
  /** Says beside the fields what opens; without one it is the client. */
  readonly slogan?: string;
  /** Where a forgotten password is set anew, if users can do that themselves. */
  readonly forgotPasswordLink?: string;

  /** Opens the program for a user who has just signed in; false when that has failed, which the user knows by then. */
  abstract enter(): Promise<boolean>;
  /** Signs out whom the program could not be opened for. */
  abstract leave(): void;
}
