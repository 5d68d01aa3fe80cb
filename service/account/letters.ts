import { randomUUID } from 'node:crypto';
import type { LoaSubmission } from '../../client/account/onboarding/sms-hosting-records.ts';
import { formatted, tenDigits } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import type { Reply } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { escaped, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';
import { hostingTeller } from './hosting-teller.ts';
import { unsigned } from './number-setup.ts';

interface Letter {
  place: Dashboard;
  signer: string;
  isSigned: boolean;
}

/** Speaks with the page around it as the pages of HelloSign do. Opened by itself, it only signs. */
const script = `
const tell = (type, payload) => parent === window || parent.postMessage({ type: 'hellosign:' + type, payload }, '*');
const sign = document.querySelector('#sign');
sign?.addEventListener('click', async () => {
  sign.disabled = true;
  await fetch(location.pathname, { method: 'POST' });
  tell('userSignRequest', { signatureId: 'sample' });
  tell('userFinishRequest');
  sign.replaceWith('Thank you! The letter is signed.');
});
document.querySelector('#cancel')?.addEventListener('click', () => tell('userCancelRequest'));
addEventListener('message', ({ data }) => data?.type === 'hellosign:userCancelRequest' && tell('userCancelRequest'));
tell('initialize', {});`;

/** Letters of authorisation, with a stand-in for the pages on which they are signed. */
export function addLetters(parts: Parts): void {
  const { router, business, address, log } = parts;
  const tell = hostingTeller(parts);
  const letters = new Map<string, Letter>();

  router.on(
    'POST',
    'functions/onboarding/api/webservices/phoneNumbers/hosting',
    ({ user, query, body }): LoaSubmission => {
      const request = read(body, {
        phoneNumber: text,
        firstName: text,
        lastName: text,
        email: text,
        jobTitle: text,
        streetAddress: text,
        city: text,
        state: text,
        postalCode: text,
        countryCode: text,
      });
      const phoneNumber = tenDigits(request.phoneNumber);
      const place = business.dashboardsOf(user).find((each) => each.phoneNumber === phoneNumber);
      if (!user.isAdministrator || !place?.hosting) {
        throw new HttpError(400, 'No dashboard of yours waits for this number.');
      }
      if (!unsigned.includes(place.hosting.status)) {
        throw new HttpError(400, 'The letter for this number is signed already.');
      }
      // A new letter takes the place of one that nobody has signed.
      for (const [id, letter] of letters) if (letter.place === place) letters.delete(id);
      const id = randomUUID();
      const signUrl = `${address}/api/letters/${id}`;
      letters.set(id, { place, signer: `${request.firstName} ${request.lastName}`, isSigned: false });
      place.hosting.signerEmail = request.email;
      tell(place, 'loaSubmitted');
      const isMailed = place.carrier === 1 || query.get('isSignedByAnother') === 'true';
      if (isMailed) log(`Letter for ${formatted(place.phoneNumber)}, sent to ${request.email}: ${signUrl}`);
      return {
        locationId: place.id,
        ...(place.carrier === 1
          ? {}
          : { loa: { signUrl, clientId: 'velmora', hostedNumberOrderId: place.hosting.orderId } }),
      };
    },
  );

  function letterOf(id: string): Letter {
    const letter = letters.get(id);
    if (!letter) throw new HttpError(404, 'There is no such letter.');
    return letter;
  }
  const open = { open: true };
  router.on(
    'GET',
    'api/letters/:id',
    ({ path }): Reply => {
      const { place, signer, isSigned } = letterOf(path.id);
      const words = `I, ${signer}, allow Velmora to route the text messages of ${formatted(place.phoneNumber)}.`;
      const buttons = isSigned
        ? '<p>This letter is signed.</p>'
        : '<button id="sign">Sign</button> <button id="cancel">Not now</button>';
      const content = `<p>${escaped(words)}</p>${buttons}<script>${script}</script>`;
      return page('Letter of Authorization', content, null);
    },
    open,
  );
  router.on(
    'POST',
    'api/letters/:id',
    ({ path }) => {
      const letter = letterOf(path.id);
      if (letter.isSigned) return;
      letter.isSigned = true;
      tell(letter.place, 'loaSigned');
      log(`The letter for ${formatted(letter.place.phoneNumber)} is signed; "simulate/hosting" moves the number on.`);
    },
    open,
  );
}
