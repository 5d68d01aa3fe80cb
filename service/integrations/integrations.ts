/*
 * Builds the part of the service that deals with other platforms and registers its routes. One
 * Providers and one Appointments are made first and shared by the platforms, so that connections
 * are kept in a single place. Each platform's function then registers itself and may return
 * notices, which are gathered and handed on together. The platforms are a Record over
 * PlatformType, so the type checker demands an entry when a platform is added to that type.
 */
import type { PlatformType } from '../../client/integrations/integration-records.ts';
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
import type { ProviderNotices } from './notices.ts';
import { addNotices } from './notices.ts';
import { addPipedrive } from './pipedrive.ts';
import { Providers } from './providers.ts';
import { addQuickbooks } from './quickbooks.ts';
import { addSharpSpring } from './sharp-spring.ts';
import { addShift4Shop } from './shift4shop.ts';
import { addSquare } from './square.ts';
import { addWebhooks } from './webhooks.ts';
import { addZoho } from './zoho.ts';

/**
 * A function that needs fewer of these arguments still fits the type. One that returns nothing has
 * no notices to offer.
 */
type Add = (parts: Parts, providers: Providers, appointments: Appointments) => ProviderNotices | void;

/** What plays each platform. */
const platforms: Record<PlatformType, Add> = {
  angi: addAngi,
  clio: addClio,
  constantContact: addConstantContact,
  frannConnect: addFranconnect,
  helpScout: addHelpScout,
  hubspot: addHubspot,
  mailChimp: addMailchimp,
  microsoftDynamics: addMicrosoftDynamics,
  mindBody: addMindbody,
  pipedrive: addPipedrive,
  quickBooks: addQuickbooks,
  sharpspring: addSharpSpring,
  threeDCart: addShift4Shop,
  square: addSquare,
  votebuilder: addVotebuilder,
  zoho: addZoho,
};

/** The systems that businesses already work in, as far as texts go to them and come from them. */
export function addIntegrations(parts: Parts): void {
  const { router, business } = parts;
  const providers = new Providers(parts);
  const appointments = new Appointments(parts, providers);
  // The functions run in the order of the record. Those that return undefined become an empty
  // list, which flatMap drops, so just real notices remain.
  const notices = Object.values(platforms).flatMap((add) => add(parts, providers, appointments) ?? []);
  addNotices(parts, providers, notices);
  addWebhooks(parts);
  addMigration(parts);

  router.on('GET', 'webservices/integrations', ({ user }) => providers.list(user));
  router.on(
    'POST',
    'simulate/refusal',
    ({ body }) => {
      // The handler takes the user from the body by name rather than from the request, so a name
      // that is not found has to be turned down here.
      const { user: name, platform } = read(body, { user: text, platform: text });
      const user = business.userByName(name);
      if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
      providers.refuse(user, platform);
    },
    { open: true },
  );
}
