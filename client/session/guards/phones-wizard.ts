import type { UserPermissions } from '../permissions/permissions';

/** Decides whether a user has to set up a number first, and sends the user there. */
export abstract class PhonesWizard {
  /** Whether the guarded route may open; no answer lets it open. */
  abstract checkPhonesWizard(permissions: UserPermissions): Promise<boolean | undefined>;
}
