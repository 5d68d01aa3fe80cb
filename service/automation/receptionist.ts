/*
 * Reads and changes how a dashboard's calls are answered. One route replaces the whole record and
 * another switches only the mode, but both pass through store, which refuses combinations that
 * could not work and replaces the record only when all checks have passed.
 */
import type { ReceptionistDto } from '../../client/automation/receptionist/api/receptionist-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import { oneOf, optional, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

/**
 * Serves both as a check of the body's field and, called directly, for the mode in the path.
 */
const mode = oneOf('standardMessage', 'automatedGreeting', 'callForwarding');

/** How calls to a dashboard's number are answered. */
export function addReceptionist({ router, business }: Parts): void {
  function store(dashboard: Dashboard, wanted: Dashboard['receptionist']): ReceptionistDto {
    const { phoneNumber, organizationName, callForwardingPhoneNumber: target } = wanted.settings;
    if (wanted.mode === 'callForwarding' && !tenDigits(target)) {
      throw new HttpError(400, 'Calls need a number that they are forwarded to.');
    }
    // Applies in every mode, so a number that forwards to itself cannot be stored for later use
    // either.
    if (tenDigits(target) === dashboard.phoneNumber) {
      throw new HttpError(400, 'A number cannot forward calls to itself.');
    }
    // A name of blanks alone counts as missing.
    if (wanted.mode === 'automatedGreeting' && !(organizationName.trim() && tenDigits(phoneNumber))) {
      throw new HttpError(400, 'The greeting needs a name and a number.');
    }
    dashboard.receptionist = wanted;
    return wanted;
  }

  router.on(
    'GET',
    'webservices/locations/:id/receptionist',
    ({ user, path }): ReceptionistDto => dashboardFor(business, user, path.id).receptionist,
  );

  // Access is settled before the body is read, since arguments are evaluated in order.
  router.on('PUT', 'webservices/locations/:id/receptionist', ({ user, path, body }) =>
    store(
      dashboardFor(business, user, path.id),
      read(body, {
        mode,
        settings: record({
          phoneNumber: text,
          organizationName: text,
          callForwardingPhoneNumber: optional(text, ''),
        }),
      }),
    ),
  );

  router.on('PUT', 'webservices/locations/:id/receptionist/:mode', ({ user, path }) => {
    const dashboard = dashboardFor(business, user, path.id);
    // The stored settings are checked against the new mode: switching to callForwarding fails
    // until a number to forward to has been saved.
    return store(dashboard, { ...dashboard.receptionist, mode: mode(path.mode, 'mode') });
  });
}
