/*
 * Serves the pages that contacts and administrators open in a browser. A payment address shows its
 * request on GET and tries to pay it on POST, and both answer with the page for the resulting
 * state. A merchant set-up starts with an administrator fetching an address with a fresh code;
 * posting to it gives the account its gateway, which live mode requires. The pages are open and
 * take no user, so the id or code in the address alone picks the record.
 */
import { randomUUID } from 'node:crypto';
import type { PaymentSettingsDto } from '../../client/payments/api/payments-dto.ts';
import type { PaymentRequest } from '../business/records.ts';
import type { Reply } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { form, note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';
import type { PaymentRequests } from './payment-requests.ts';
import { dollars } from './payment-requests.ts';

/** What a contact pays besides the amount, in whole cents; half a cent counts up. */
function feeFor(amount: number, settings: PaymentSettingsDto): number {
  // Without a behavior no fee is due, even if amounts for one are still stored.
  if (!settings.convenienceFeeBehavior) return 0;
  // The fixed part is turned into cents, while amount times percent is in cents already: 0.3 and
  // 2.9 percent on 75 give 30 + 217.5 = 247.5.
  const cents = (settings.convenienceFee ?? 0) * 100 + amount * (settings.convenienceFeePerc ?? 0);
  // Cutting to six decimals removes binary noise before rounding. 100 at 1.005 percent computes to
  // 100.49999999999999 cents, which would round down to 1.00 instead of up to 1.01.
  return Math.round(Number(cents.toFixed(6))) / 100;
}

/** Plays the payment provider's own pages: where contacts pay, and where a business opens its merchant account. */
export function addPaymentPages({ router, business, address }: Parts, requests: PaymentRequests): void {
  /** The addresses of set-ups that have been begun, by the account. */
  const setUps = new Map<string, number>();

  function requestAt(conversationId: string): PaymentRequest {
    const found = business.payments.find((request) => request.conversationId === conversationId);
    // It may have gone with its dashboard.
    if (!business.dashboards.some(({ id }) => id === found?.locationId)) {
      throw new HttpError(404, 'There is no such payment request.');
    }
    // Something was found if this is reached: otherwise the locationId above is undefined, matches
    // no dashboard and has led to the 404.
    return found!;
  }

  function payPage(request: PaymentRequest): Reply {
    const { settings, isLive } = requests.agreementOf(request);
    const fee = feeFor(request.amount, settings);
    // Sent (2) and past due (6) can both still be paid; each other status has a sentence that
    // takes the place of the button.
    const state = {
      [2]: 'open',
      [6]: 'open',
      [3]: 'Thank you, this has been paid.',
      [7]: 'Thank you, this has been paid.',
      [4]: 'This request has been cancelled.',
      [5]: 'This payment has failed. Please ask the business for a new request.',
    }[request.status];
    const content = [
      `<p><b>${dollars(request.amount + fee)}</b></p>`,
      fee ? note(`This includes a fee of ${dollars(fee)}.`) : '',
      note([request.description, request.reference].filter(Boolean).join(' · ')),
    ];
    if (state !== 'open') content.push(note(state));
    else if (isLive) content.push(form('Pay now'));
    else content.push(note('Training mode: this request cannot be paid.'));
    return page(requests.merchantOf(request), content.join(''), settings.brandColor);
  }

  router.on('GET', 'webservices/pay/:id', ({ path }) => payPage(requestAt(path.id)), { open: true });
  router.on(
    'POST',
    'webservices/pay/:id',
    ({ path }) => {
      const request = requestAt(path.id);
      const { isLive, settings } = requests.agreementOf(request);
      // Openness is checked again at the moment of paying, so a second POST, or one after a
      // cancellation, changes nothing and just shows the current state.
      if (requests.isOpen(request) && isLive) requests.pay(request, feeFor(request.amount, settings));
      return payPage(request);
    },
    { open: true },
  );

  router.on('GET', 'webservices/authvia/merchant-set-up', ({ user }) => {
    if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can set up payments.');
    const code = randomUUID();
    // The codes live in memory, so addresses handed out before a restart lead to the 404 below.
    setUps.set(code, user.accountId);
    return { url: `${address}/webservices/merchant-set-up/${code}` };
  });

  const setUpPage = (code: string, isDone: boolean) => {
    const account = business.accounts.find(({ id }) => id === setUps.get(code));
    if (!account) throw new HttpError(404, 'This address is no longer valid.');
    // Set before the content is chosen, so the answer to the POST already shows the finished
    // state. Posting again has no further effect.
    if (isDone) account.payments.hasGateway = true;
    const content = account.payments.hasGateway
      ? note('Your merchant account is ready. You can close this page and enter the live mode in Velmora.')
      : note('This page stands in for the payment provider on this machine.') + form('Open a merchant account');
    return page(account.companyName, content, account.payments.settings.brandColor);
  };
  router.on('GET', 'webservices/merchant-set-up/:code', ({ path }) => setUpPage(path.code, false), { open: true });
  router.on('POST', 'webservices/merchant-set-up/:code', ({ path }) => setUpPage(path.code, true), { open: true });
}
