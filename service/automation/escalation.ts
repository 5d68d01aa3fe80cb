/*
 * Watches received texts and writes those to the log that stay unresolved for the minutes that
 * their dashboard allows. A listener puts each text into waiting, and check goes through that map
 * every second, dropping or forwarding entries until it is empty. The two routes only change
 * settings, which check reads anew each time, so a change also affects texts that wait already.
 * The map lives in memory and does not outlast the process.
 */
import type {
  DisableEscalationDto,
  EnableEscalationDto,
  EscalationReply,
} from '../../client/automation/escalation/api/escalation-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { formatted, tenDigits } from '../business/phone-number.ts';
import type { Contact, Dashboard, Message } from '../business/records.ts';
import { flag, number, read, text, whole } from '../http/checks.ts';
import { later } from '../later.ts';
import type { Parts } from '../parts.ts';

const second = 1000;
const minute = 60 * second;

/** Forwards texts that nobody has resolved in time. Only the service's log tells of it: the number is no contact. */
export function addEscalation({ router, business, texts, log }: Parts): void {
  /** Received while their dashboard forwards. */
  const waiting = new Map<Message, Contact>();

  texts.onReceived((contact, message) => {
    if (!dashboardOf(contact)?.settings.useEscalation) return;
    // The timer runs only while something waits. Testing the size before adding starts one chain
    // of checks, which check itself then keeps going.
    if (waiting.size === 0) later(second, check);
    waiting.set(message, contact);
  });

  const dashboardOf = ({ locationId }: Contact) => business.dashboards.find(({ id }) => id === locationId);

  function check(): void {
    for (const [message, contact] of waiting) {
      const dashboard = dashboardOf(contact);
      // The second test catches a conversation that was resolved after this text and has been
      // reopened since. Times are compared as text, so both need the same sortable format.
      const isResolved = contact.isResolved || (contact.lastResolvedUTC ?? '') > message.timeUTC;
      // Forwarding may have been switched off, the dashboard taken out of use or the message
      // removed while it waited.
      const isWanted =
        dashboard?.settings.useEscalation && business.isInUse(dashboard.id) && business.message(message.id);
      // Deleting the current entry while iterating over a Map is allowed and skips none of the
      // others.
      if (!isWanted || isResolved) waiting.delete(message);
      else if (Date.parse(message.timeUTC) + dashboard.settings.minutesUntilEscalation * minute <= Date.now()) {
        // This has to come before forward, which looks for other waiting texts of the contact. It
        // would find this one and never resolve the conversation.
        waiting.delete(message);
        forward(message, contact, dashboard);
      }
    }
    if (waiting.size > 0) later(second, check);
  }

  function forward(message: Message, contact: Contact, { description, settings }: Dashboard): void {
    const sender = contact.displayName || formatted(contact.phoneNumber);
    log(`Text to ${settings.escalationPhoneNumber}: ${sender} wrote to ${description}: ${message.text}`);
    contact.isEscalated = true;
    // Resolved earlier, the conversation's later texts would not be forwarded any more.
    if (!settings.isAutoResolveEscalatedMessages || [...waiting.values()].includes(contact)) return;
    // Reached only with the contact's last waiting text, and only if the dashboard wants escalated
    // conversations resolved.
    texts.resolve(contact, undefined, true);
    texts.tellResolved(contact);
  }

  router.on('POST', 'webservices/locationsettings/SaveEscalationMessage', ({ user, body }): EscalationReply => {
    const wanted = read<EnableEscalationDto>(body, {
      Id: number,
      EscalationPhoneNumber: text,
      MinutesUntilEscalation: whole(1, 180),
      IsAutoResolveEscalatedMessages: flag,
    });
    const { phoneNumber, settings } = dashboardFor(business, user, wanted.Id);
    // The digits serve for the checks. The number is stored as it was typed, and the log shows it
    // that way.
    const target = tenDigits(wanted.EscalationPhoneNumber);
    if (!target) return { WasSuccessful: false, ErrorMessage: 'This is no telephone number.' };
    if (target === phoneNumber) return { WasSuccessful: false, ErrorMessage: 'This is the number of the dashboard.' };
    // No setting is touched before both checks have passed, so a refused number leaves the earlier
    // escalation running.
    settings.useEscalation = true;
    settings.escalationPhoneNumber = wanted.EscalationPhoneNumber;
    settings.minutesUntilEscalation = wanted.MinutesUntilEscalation;
    settings.isAutoResolveEscalatedMessages = wanted.IsAutoResolveEscalatedMessages;
    return { WasSuccessful: true };
  });

  router.on('POST', 'webservices/locationsettings/DisableEscalation', ({ user, body }): EscalationReply => {
    const { Id } = read<DisableEscalationDto>(body, { Id: number });
    // Number and minutes stay stored. Texts that wait already are dropped at the next check.
    dashboardFor(business, user, Id).settings.useEscalation = false;
    return { WasSuccessful: true };
  });
}
