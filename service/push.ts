import { randomUUID } from 'node:crypto';
import { formatted } from './business/phone-number.ts';
import type { User } from './business/records.ts';
import { optional, read, text } from './http/checks.ts';
import { HttpError } from './http/router.ts';
import type { Parts } from './parts.ts';
import type { Session } from './session/tokens.ts';
import { bearerOf } from './session/tokens.ts';

/** How long a request waits for messages, in milliseconds. */
const longestWait = 20_000;

/** Messages that wait for a program, or a program that waits for messages. */
interface Mailbox {
  messages: object[];
  fetch?: () => void;
}

/** Visual alerts are a user's choice, for all dashboards or for some. */
function wantsAlert({ preferences }: User, dashboardId: number): boolean {
  const { visualNotificationsEnabled, visualNotificationMode, visualNotifiedDashboardIds } = preferences;
  return (
    visualNotificationsEnabled && (visualNotificationMode === 1 || visualNotifiedDashboardIds.includes(dashboardId))
  );
}

/** Plays the push service, and tells it of every text that comes in. */
export function addPush({ router, business, texts, tokens }: Parts): void {
  const mailboxes = new Map<string, Mailbox>();
  /** Who is signed in where, by the program's token: it gets the messages of whoever signed in there last. */
  const registrations = new Map<string, Session>();

  texts.onReceived(({ id, displayName, phoneNumber, locationId }, message) => {
    const users = business.usersOf(locationId);
    for (const [token, { user, isRevoked }] of registrations) {
      const mailbox = mailboxes.get(token);
      if (!mailbox || isRevoked || !users.includes(user) || !wantsAlert(user, locationId)) continue;
      mailbox.messages.push({
        notification: { title: displayName || formatted(phoneNumber), body: message.text },
        data: { contactId: String(id) },
      });
      mailbox.fetch?.();
    }
  });

  router.on(
    'POST',
    'api/push',
    () => {
      const token = randomUUID();
      mailboxes.set(token, { messages: [] });
      return { token };
    },
    { open: true },
  );
  // Answers the messages since the last request, as soon as there are any.
  router.on(
    'GET',
    'api/push/:token',
    async ({ path }) => {
      const mailbox = mailboxes.get(path.token);
      if (!mailbox) throw new HttpError(404, 'There is no such token.');
      if (mailbox.messages.length === 0) {
        await new Promise<void>((resolve) => {
          mailbox.fetch = resolve;
          setTimeout(resolve, longestWait).unref();
        });
      }
      return mailbox.messages.splice(0);
    },
    { open: true },
  );

  router.on('POST', 'webservices/push-registrations', ({ user, headers, body }) => {
    const { registrationId, deviceType } = read(body, { registrationId: text, deviceType: optional(text) });
    registrations.set(registrationId, tokens.sessionOf(bearerOf({ headers }))!);
    return {
      RegistrationId: registrationId,
      InstallationId: registrationId,
      PlatformType: 'fcm',
      DeviceType: deviceType,
      UserId: user.id,
      Tags: [`user_${user.id}`],
    };
  });
  router.on('DELETE', 'webservices/push-registrations/:id', ({ user, path }) => {
    if (registrations.get(path.id)?.user !== user) throw new HttpError(404, 'There is no such registration.');
    registrations.delete(path.id);
  });
}
