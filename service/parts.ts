import type { EmailVerification } from './account/email-verification.ts';
import type { Business } from './business/business.ts';
import type { GroupTexts } from './group-messages/group-texts.ts';
import type { Faults } from './http/faults.ts';
import type { Router } from './http/router.ts';
import type { Hub, Locks } from './hub/hub.ts';
import type { MediaAddresses } from './media-addresses.ts';
import type { Texts } from './messaging/texts.ts';
import type { Codes } from './session/codes.ts';
import type { IdentityProvider } from './session/identity-provider.ts';
import type { PasswordResets } from './session/password-resets.ts';
import type { Tokens } from './session/tokens.ts';

/** All that the service has; each resource takes what it needs. */
export interface Parts {
  router: Router;
  business: Business;
  hub: Hub;
  locks: Locks;
  texts: Texts;
  groupTexts: GroupTexts;
  /** Of stored files. */
  addresses: MediaAddresses;
  tokens: Tokens;
  codes: Codes;
  emailVerification: EmailVerification;
  passwordResets: PasswordResets;
  identityProvider: IdentityProvider;
  faults: Faults;
  /** Where the client's page and the service are reached. */
  address: string;
  /** Takes the lines that are meant for whoever runs the service. */
  log(line: string): void;
}
