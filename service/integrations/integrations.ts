import { addVotebuilder } from '../campaigns/votebuilder.ts';
import { read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { addMigration } from '../migration/migration.ts';
import type { Parts } from '../parts.ts';
import { addAngi } from './angi.ts';
import { Appointments } from './appointments.ts';
import { addClio } from './clio.ts';
import { addConstantContact } from './constant-contact.ts';
import { addFranconnect } from './franconnect.ts';
import { addHelpScout } from './help-scout.ts';
import { addHubspot } from './hubspot.ts';
import { addMailchimp } from './mailchimp.ts';
import { addMicrosoftDynamics } from './microsoft-dynamics.ts';
import { addMindbody } from './mindbody.ts';
import { addNotices } from './notices.ts';
import { addPipedrive } from './pipedrive.ts';
import { Providers } from './providers.ts';
import { addQuickbooks } from './quickbooks.ts';
import { addSharpSpring } from './sharp-spring.ts';
import { addShift4Shop } from './shift4shop.ts';
import { addSquare } from './square.ts';
import { addWebhooks } from './webhooks.ts';
import { addZoho } from './zoho.ts';

/** The systems that businesses already work in, as far as texts go to them and come from them. */
export function addIntegrations(parts: Parts): void {
  const { router, business } = parts;
  const providers = new Providers(parts);
  const appointments = new Appointments(parts, providers);
  addVotebuilder(parts, providers);
  addHubspot(parts, providers);
  addHelpScout(parts, providers);
  addConstantContact(parts, providers);
  addPipedrive(parts, providers);
  addMicrosoftDynamics(parts, providers);
  addMailchimp(parts, providers);
  addSharpSpring(parts, providers);
  addZoho(parts, providers, appointments);
  addFranconnect(parts, providers);
  addNotices(parts, providers, [
    addClio(parts, providers, appointments),
    addMindbody(parts, providers),
    addQuickbooks(parts, providers),
    addSquare(parts, providers),
    addShift4Shop(parts, providers),
    addAngi(parts, providers),
  ]);
  addWebhooks(parts);
  addMigration(parts);

  router.on('GET', 'webservices/integrations', ({ user }) => providers.list(user));
  router.on(
    'POST',
    'simulate/refusal',
    ({ body }) => {
      const { user: name, platform } = read(body, { user: text, platform: text });
      const user = business.userByName(name);
      if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
      providers.refuse(user, platform);
    },
    { open: true },
  );
}
