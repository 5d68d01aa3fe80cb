/*
 * Lets administrators rename a dashboard, set its time zone and delete it, and lets its managers
 * keep a list of e-mail recipients. Deleting first clears what is scheduled for the dashboard's
 * contacts and disconnects its users, then moves the record to deletedDashboards. The recipients
 * live in one array inside addTextNumbers, which the SmsEmails routes change and the handler for
 * received texts reads.
 */
import type { EmailNotificationDto } from '../../client/account/email-notifications/email-notification-dto.ts';
import { dashboardFor, managedDashboardFor } from '../business/access.ts';
import type { Dashboard, User } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { number, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

const mostRecipients = 5;

/** What administrators change of a dashboard's number, and who gets its texts by e-mail. */
export function addTextNumbers({ router, business, hub, texts, log }: Parts): void {
  function numberOf(user: User, id: string): Dashboard {
    if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can change this.');
    return dashboardFor(business, user, id);
  }

  router.on('POST', 'webservices/location/:id/edit', ({ user, path, body }) => {
    const description = read(body, { Description: text }).Description.trim();
    if (!description) throw new HttpError(400, 'Please enter a name.');
    numberOf(user, path.id).description = description;
  });
  router.on('POST', 'webservices/location/:id/timezone', ({ user, path, body }) => {
    const { TimeZoneId } = read(body, { TimeZoneId: text });
    // hasOwn keeps inherited names such as toString from passing as a time zone.
    if (!Object.hasOwn(timeZones, TimeZoneId)) throw new HttpError(400, 'This time zone is not known.');
    numberOf(user, path.id).timeZoneId = TimeZoneId;
  });
  router.on('DELETE', 'webservices/location/:id/delete', ({ user, path }) => {
    const deleted = numberOf(user, path.id);
    // The count includes the dashboard itself, so a length of 1 means that it is the last.
    if (business.dashboards.filter(({ accountId }) => accountId === deleted.accountId).length === 1) {
      throw new HttpError(400, 'An account keeps its last dashboard.');
    }
    // Scheduled texts and payments name a contact and not a dashboard, so the way goes through the
    // contact's locationId.
    const isOnIt = ({ contactId }: { contactId: number }) =>
      business.contacts.get(contactId)?.locationId === deleted.id;
    for (const message of business.scheduled.values()) if (isOnIt(message)) texts.cancel(message);
    for (const payment of business.scheduledPayments.values()) {
      if (isOnIt(payment)) business.scheduledPayments.delete(payment.id);
    }
    for (const each of business.usersOf(deleted.id)) hub.disconnectUser(each);
    business.dashboards.splice(business.dashboards.indexOf(deleted), 1);
    business.deletedDashboards.push({ ...deleted, deletedUTC: new Date().toISOString() });
  });

  // Kept in memory, so the list starts empty with each call of addTextNumbers.
  const recipients: EmailNotificationDto[] = [];
  const recipientsOf = (locationId: number) => recipients.filter(({ LocationId }) => LocationId === locationId);

  router.on('GET', 'webservices/SmsEmails/Get', ({ user, query }) =>
    recipientsOf(managedDashboardFor(business, user, query.get('locationId')).id),
  );
  router.on('POST', 'webservices/SmsEmails/Post', ({ user, body }): EmailNotificationDto => {
    const { EmailAddress, LocationId } = read(body, { EmailAddress: text, LocationId: number });
    const listed = recipientsOf(managedDashboardFor(business, user, LocationId).id);
    if (!/^\S+@\S+\.\S+$/.test(EmailAddress)) throw new HttpError(400, 'This is not an email address.');
    // Four listed leave room for one more, five do not. This comes before the test for duplicates,
    // so a full list gives this message either way.
    if (listed.length >= mostRecipients) throw new HttpError(400, `A number has up to ${mostRecipients} recipients.`);
    if (listed.some((recipient) => recipient.EmailAddress.toLowerCase() === EmailAddress.toLowerCase())) {
      throw new HttpError(400, 'This email already exists.');
    }
    const created = { Id: business.newId(), LocationId, EmailAddress };
    recipients.push(created);
    return created;
  });
  router.on('DELETE', 'webservices/SmsEmails/Delete', ({ user, query }) => {
    // An id that is not a number becomes NaN, which equals nothing, so index is -1 and the answer
    // 404.
    const index = recipients.findIndex(({ Id }) => Id === Number(query.get('smsEmailId')));
    if (index < 0) throw new HttpError(404, 'There is no such recipient.');
    // The request names the recipient alone, so the right to remove it is checked against the
    // dashboard stored with it, before the splice.
    managedDashboardFor(business, user, recipients[index].LocationId);
    recipients.splice(index, 1);
  });
  texts.onReceived(({ locationId, displayName, phoneNumber }, message) => {
    for (const { EmailAddress } of recipientsOf(locationId)) {
      // An empty displayName falls back to the phone number, as || passes over empty strings where
      // ?? would not.
      log(`E-mail to ${EmailAddress}: ${displayName || phoneNumber} texted "${message.text}"`);
    }
  });
}
