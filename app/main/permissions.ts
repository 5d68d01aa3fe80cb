import { app } from 'electron';
import { openOutside } from './outside.ts';

/** What any page may do. A browser would ask its user about the rest; here nobody does, so the rest is refused. */
const allowed = ['clipboard-sanitized-write', 'fileSystem', 'fullscreen', 'storage-access'];

/** Holds for the client's page, for the pages that it embeds, and for those of the sign-in windows. */
export function limitPermissions(): void {
  app.on('web-contents-created', (_event, { session }) => {
    session.setPermissionRequestHandler((_page, permission, answer, details) => {
      // Allowed to, the host would start whatever program the address is for.
      if ('externalURL' in details) openOutside(details.externalURL ?? '');
      answer(allowed.includes(permission));
    });
  });
}
