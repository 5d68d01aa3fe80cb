import { randomUUID } from 'node:crypto';
import type { Business } from './business/business.ts';
import type { Contact, Message, User } from './business/records.ts';
import type { Router } from './http/router.ts';
import { HttpError } from './http/router.ts';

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
export class Push {
  private readonly business: Business;
  private readonly mailboxes = new Map<string, Mailbox>();
  /** Who is signed in where, by the program's token: it gets the messages of whoever signed in there last. */
  private readonly registrations = new Map<string, User>();

  constructor(business: Business, router: Router) {
    this.business = business;
    router.on('POST', 'api/push', () => this.open(), { open: true });
    router.on('GET', 'api/push/:token', ({ path }) => this.fetch(path['token'] ?? ''), { open: true });
    router.on('POST', 'webservices/push-registrations', ({ user, body }) => this.register(user, body));
    router.on('DELETE', 'webservices/push-registrations/:id', ({ user, path }) => {
      if (this.registrations.get(path['id']) !== user) throw new HttpError(404, 'There is no such registration.');
      this.registrations.delete(path['id']);
    });
  }

  tell(contact: Contact, message: Message): void {
    const { id, displayName, locationId } = contact;
    for (const [token, user] of this.registrations) {
      const isMeant = this.business.dashboardsOf(user).some((dashboard) => dashboard.id === locationId);
      const mailbox = this.mailboxes.get(token);
      if (!mailbox || !isMeant || !wantsAlert(user, locationId)) continue;
      mailbox.messages.push({
        notification: { title: displayName, body: message.text },
        data: { contactId: String(id) },
      });
      mailbox.fetch?.();
    }
  }

  private open(): object {
    const token = randomUUID();
    this.mailboxes.set(token, { messages: [] });
    return { token };
  }

  /** The messages since the last request, as soon as there are any. */
  private async fetch(token: string): Promise<object[]> {
    const mailbox = this.mailboxes.get(token);
    if (!mailbox) throw new HttpError(404, 'There is no such token.');
    if (mailbox.messages.length === 0) {
      await new Promise<void>((resolve) => {
        mailbox.fetch = resolve;
        setTimeout(resolve, longestWait).unref();
      });
    }
    return mailbox.messages.splice(0);
  }

  private register(user: User, body: { registrationId?: string; deviceType?: string } | undefined): object {
    const token = body?.registrationId;
    if (!token) throw new HttpError(400, 'The registration id is missing.');
    this.registrations.set(token, user);
    return {
      RegistrationId: token,
      InstallationId: token,
      PlatformType: 'fcm',
      DeviceType: body.deviceType,
      UserId: user.id,
      Tags: [`user_${user.id}`],
    };
  }
}
