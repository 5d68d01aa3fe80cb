/*
 * Registers the routes by which users ask for payments, act on requests and set up how the account
 * takes money. One PaymentRequests is shared with the history and the pages, so all of them apply
 * the same rules. A new request is read, compared with earlier ones by its identifier, checked,
 * and then sent or scheduled. Actions on an existing request pass through one helper that checks
 * access and openness first. Settings belong to the account; everyone signed in can read them, but
 * changes are for administrators.
 */
import type { PaymentSettingsDto } from '../../client/payments/api/payments-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { PaymentRequest, User } from '../business/records.ts';
import { flag, number, oneOf, optional, read, text, time, whole } from '../http/checks.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import { checkReachable } from '../messaging/messages.ts';
import type { Parts } from '../parts.ts';
import { addPaymentHistory } from './history.ts';
import { addPaymentPages } from './pages.ts';
import { PaymentRequests } from './payment-requests.ts';

const minute = 60_000;

function checkAdministrator(user: User): void {
  if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can change this.');
}

/** Payments by text: asking for them, what is done with a request, and how the account takes money. */
export function addPayments(parts: Parts): void {
  const { router, business, texts, address } = parts;
  const requests = new PaymentRequests(business, texts, address);
  /** What came under each identifier. */
  const known = new Map<string, string>();
  addPaymentHistory(parts, requests);
  addPaymentPages(parts, requests);

  router.on('POST', 'webservices/authvia/payments', ({ user, body }) => {
    const request = read(body, {
      customerPhone: text,
      dashboardId: number,
      amount: number,
      description: optional(text, ''),
      referenceNumber: optional(text, ''),
      message: optional(text, ''),
      scheduleFor: optional(time),
      requestUid,
    });
    const dashboard = dashboardFor(business, user, request.dashboardId);
    // Made from the fields as read, defaults included, so a repetition is recognised by its
    // content: an omitted description equals an empty one.
    const wanted = JSON.stringify(request);
    const earlier = known.get(request.requestUid);
    // Whoever has lost the answer asks once more, and must not ask the contact twice.
    if (earlier === wanted) return;
    if (earlier)
      throw new HttpError(409, 'This request has gone out, or is scheduled, as it was before you changed it.');
    if (!dashboard.authViaEnabled) throw new HttpError(400, 'Payments are switched off for this dashboard.');
    // Tested before rounding, so an amount such as 0.004 is refused here instead of becoming a
    // request for 0.
    if (request.amount < 0.01) throw new HttpError(400, 'The amount must be more than $0.');
    const phoneNumber = tenDigits(request.customerPhone);
    if (!phoneNumber) throw new HttpError(400, 'This is not a telephone number that can be texted.');
    const contact =
      business.contactByPhone(dashboard.id, phoneNumber) ?? business.newContact(dashboard.id, phoneNumber);
    checkReachable(contact);
    // Amounts are kept in whole cents: 10.126 becomes 10.13.
    const content = {
      amount: Math.round(request.amount * 100) / 100,
      description: request.description,
      reference: request.referenceNumber,
      message: request.message,
    };
    // Stays undefined when no time is given, and the request then goes out at once.
    const start = request.scheduleFor && Date.parse(request.scheduleFor);
    // A minute's grace lets through a time that was "now" when the user chose it.
    if (start && start < Date.now() - minute) throw new HttpError(400, 'The time for the request has passed.');
    // Noted only after the checks, so a refused request can be corrected and sent again under the
    // same identifier. Nothing is awaited between looking it up and this line, so two equal
    // requests arriving together cannot both get through.
    known.set(request.requestUid, wanted);
    if (start) requests.schedule(contact, user, content, new Date(start).toISOString());
    else requests.send(contact, user, content);
  });

  // Wraps each action on an existing request: find answers 404 for an unknown id and looks up the
  // dashboard for the user, and isOpen refuses requests that were paid or cancelled since the
  // user's list was loaded.
  const on = (address: `${string}/:id/${string}`, run: (request: PaymentRequest, user: User) => void) =>
    router.on('POST', address, ({ user, path }) => {
      const request = requests.find(user, path.id);
      if (!requests.isOpen(request)) {
        throw new HttpError(409, 'This request has been settled meanwhile. Please load the list again.');
      }
      run(request, user);
    });
  on('webservices/authvia/payments/:id/mark-paid', (request) => requests.markPaid(request));
  on('webservices/authvia/payments/:id/cancel', (request) => requests.cancel(request));
  // Unlike the other two actions this one texts the contact, who may be gone while the request is
  // still kept, or may no longer be reachable.
  on('webservices/authvia/payments/:id/request-reminder', (request, user) => {
    if (request.isReminded) throw new HttpError(409, 'A reminder has been sent already.');
    const contact = business.contacts.get(request.contactId);
    if (!contact) throw new HttpError(404, 'This contact has been deleted.');
    checkReachable(contact);
    requests.remind(request, user);
  });

  router.on('POST', 'webservices/authvia/scheduled-payments/:id/cancel', ({ user, path }) => {
    // An id that is no number becomes NaN, finds nothing and ends in the 404. Entries are also
    // removed when they go out, hence the two reasons in the message.
    const scheduled = business.scheduledPayments.get(Number(path.id));
    if (!scheduled) throw new HttpError(404, 'This request has gone out already, or was cancelled.');
    dashboardFor(business, user, scheduled.locationId);
    // This is all that cancelling takes: the timer still fires, finds no entry and stops.
    business.scheduledPayments.delete(scheduled.id);
  });

  router.on(
    'GET',
    'webservices/authvia/settings',
    ({ user }): PaymentSettingsDto => business.account(user).payments.settings,
  );
  router.on('PUT', 'webservices/authvia/settings', ({ user, body }) => {
    checkAdministrator(user);
    // Replaces these settings as a whole: an optional field left out becomes null, so sending only
    // a new fee also clears the merchant name and the payment term. The brand color is not among
    // them and stays.
    const settings = read(body, {
      merchantName: optional(text, null),
      daysUntilDelinquent: optional(whole(1, 999), null),
      convenienceFee: optional(number, null),
      convenienceFeePerc: optional(number, null),
      convenienceFeeBehavior: oneOf(0, 1),
    });
    Object.assign(business.account(user).payments.settings, settings);
  });
  router.on('PUT', 'webservices/authvia/settings/brand-color', ({ user, body }) => {
    checkAdministrator(user);
    // An empty text removes the color, which is stored as null.
    business.account(user).payments.settings.brandColor = read(body, { brandColor: text }).brandColor || null;
  });
  router.on('PUT', 'webservices/authvia/settings/dashboard', ({ user, body }) => {
    checkAdministrator(user);
    const { dashboardId, isEnabled } = read(body, { dashboardId: number, isEnabled: flag });
    // Switching off stops new requests, and scheduled ones when their time comes. Requests already
    // sent can still be paid.
    dashboardFor(business, user, dashboardId).authViaEnabled = isEnabled;
  });
  router.on('POST', 'webservices/authvia/switch-to-live-mode', ({ user }) => {
    checkAdministrator(user);
    const { payments } = business.account(user);
    // The gateway comes from the merchant set-up page. From live mode on, open requests show the
    // button to pay, including those sent in training mode.
    if (!payments.hasGateway) throw new HttpError(400, 'Please complete the merchant set-up first.');
    payments.isLive = true;
  });
}
