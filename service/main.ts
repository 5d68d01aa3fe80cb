/*
 * Puts the whole service together and starts it. The HTTP server has to listen first, because its
 * port becomes part of the addresses that other objects are built with. After that the shared
 * objects are gathered in one record, and each area adds its routes from that record to the same
 * router that the server already uses. Last come the lines for whoever runs the service and, if
 * asked for, the staff portal. The caller gets the addresses and a way to close everything.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { addAccount } from './account/account.ts';
import { EmailVerification } from './account/email-verification.ts';
import { addLetters } from './account/letters.ts';
import { addNumberSetup } from './account/number-setup.ts';
import { addRegistration } from './account/registration.ts';
import { addTextNumbers } from './account/text-numbers.ts';
import { addUsers } from './account/users.ts';
import { addAttachments } from './attachments.ts';
import { addAutomation } from './automation/automation.ts';
import { addDentalPlan } from './business/sample/dental-plan.ts';
import { harborDental } from './business/sample/harbor-dental.ts';
import { samplePassword, signIns } from './business/sample/office.ts';
import { Faults } from './http/faults.ts';
import { Router } from './http/router.ts';
import { createHttpServer } from './http/server.ts';
import { Hub } from './hub/hub.ts';
import { addHubMethods } from './hub/methods.ts';
import { addTransports } from './hub/transports.ts';
import { Texts } from './messaging/texts.ts';
import { addCampaigns } from './campaigns/campaigns.ts';
import { addContacts } from './contacts/contacts.ts';
import { addGroupMessages } from './group-messages/group-messages.ts';
import { GroupTexts } from './group-messages/group-texts.ts';
import { addLookups } from './lookups.ts';
import { addIntegrations } from './integrations/integrations.ts';
import { addMessaging } from './messaging/messages.ts';
import { addPayments } from './payments/payments.ts';
import type { Parts } from './parts.ts';
import type { PortalOptions } from './portal/portal.ts';
import { openPortal } from './portal/portal.ts';
import { addPush } from './push.ts';
import { addQueue } from './queue.ts';
import { addReports } from './reports/reports.ts';
import { addReviews } from './reviews/reviews.ts';
import { addTemplates } from './templates.ts';
import { addThread } from './thread.ts';
import { addUnread } from './unread.ts';
import { MediaAddresses } from './media-addresses.ts';
import { Codes } from './session/codes.ts';
import { addIdentityProvider, IdentityProvider } from './session/identity-provider.ts';
import { PasswordResets } from './session/password-resets.ts';
import { addPasswords } from './session/passwords.ts';
import { addPreferences } from './session/preferences.ts';
import { addProfile } from './session/profile.ts';
import { addSignIn } from './session/sign-in.ts';
import { tokenOf, Tokens } from './session/tokens.ts';
import { addUser } from './session/user.ts';
import { addSimulation } from './simulate.ts';
import { addSmsChat } from './sms-chat/sms-chat.ts';
import { addUploads } from './campaigns/uploads.ts';

export interface ServiceOptions {
  /** 0 takes any free one. */
  port: number;
  /** The folder of a built client to serve as well. */
  pages?: string;
  /** The address to name at the start, when another server stands in front. */
  address?: string;
  /** How long an access token lasts, in seconds. */
  tokenLifetime?: number;
  /** The staff portal, which is left out without it. */
  portal?: PortalOptions;
  /** Takes the lines that are meant for whoever runs the service. */
  log?(line: string): void;
}

export interface Service {
  /**
   * Where this server itself listens, even when another address was given in the options.
   */
  address: string;
  /** Of the staff portal, where it is open. */
  portalAddress?: string;
  /**
   * Resolves when the service's own server and that of the portal, if there is one, have closed.
   */
  close(): Promise<void>;
}

/** For the page that tells of the lock, the hub, the number set-up, and logging out. */
const neededWhileLocked =
  /^\/(signalr|functions\/onboarding|webservices\/(user\/(permissions|preferences)|feature-flags|phoneNumbers|push-registrations))(\/|$)/i;

/**
 * The order matters: closing first keeps new connections out, and then the open ones are cut.
 * Without the cut, a long-lived connection could hold up the callback for as long as it lasts.
 */
function closeServer(server: Server): Promise<void> {
  return new Promise((resolve) => {
    server.close(() => resolve());
    server.closeAllConnections();
  });
}

/** Starts the service on this machine alone, with the sample business as it always begins. */
export async function startService(options: ServiceOptions): Promise<Service> {
  // Access tokens last 15 minutes unless told otherwise.
  const { port, pages, tokenLifetime = 900, log = console.log } = options;
  const router = new Router();
  const tokens = new Tokens(tokenLifetime);
  const faults = new Faults();
  const business = harborDental();
  const server = createHttpServer({
    router,
    faults,
    userOf: (request) => tokens.userOf(tokenOf(request)),
    // A user whose account is locked still gets to the paths above. They have to end there or go
    // on with a slash: "/signalr/negotiate" passes, "/signalrs" does not.
    isLocked: (user, path) => !business.isFree(user) && !neededWhileLocked.test(path),
    ...(pages ? { pages: join(import.meta.dirname, '..', pages) } : {}),
  });
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, '127.0.0.1', resolve));
  // Asks the server for its port, since with port 0 the system has only now chosen one.
  const own = `http://localhost:${(server.address() as AddressInfo).port}`;
  // Goes into the links and media addresses that are given out, so with another server in front
  // they have to name that one.
  const address = options.address ?? own;

  // Nothing is waited for from here on, so no request comes before its resource.
  addDentalPlan(business);
  const hub = new Hub();
  const addresses = new MediaAddresses(address);
  const texts = new Texts(business, hub, addresses);
  // All areas share these very objects. The router and the faults are the ones that the server was
  // made with, which is how resources added now are found by requests.
  const parts: Parts = {
    router,
    business,
    hub,
    locks: new Map(),
    texts,
    groupTexts: new GroupTexts({ business, hub, texts, addresses }),
    addresses,
    tokens,
    codes: new Codes(log),
    emailVerification: new EmailVerification(address, log),
    passwordResets: new PasswordResets(address, log),
    identityProvider: new IdentityProvider(),
    faults,
    address,
    log,
  };
  // The transports get the HTTP server as well, which is not among the shared parts.
  addTransports({ ...parts, server });
  addHubMethods(parts);
  addSignIn(parts);
  addPasswords(parts);
  addIdentityProvider(parts);
  addUser(parts);
  addPreferences(parts);
  addProfile(parts);
  addAccount(parts);
  addUsers(parts);
  addTextNumbers(parts);
  addNumberSetup(parts);
  addLetters(parts);
  addRegistration(parts);
  addPush(parts);
  addUnread(parts);
  addSimulation(parts);
  addLookups(parts);
  addAttachments(parts);
  addContacts(parts);
  addMessaging(parts);
  addGroupMessages(parts);
  addQueue(parts);
  addThread(parts);
  addTemplates(parts);
  addCampaigns(parts);
  addPayments(parts);
  addAutomation(parts);
  addSmsChat(parts);
  addUploads(parts);
  addReports(parts);
  addReviews(parts);
  addIntegrations(parts);

  // Said only if there is something to open: the built client served here, or the address of the
  // server in front.
  if (pages || options.address) log(`\nVelmora is open at ${address}`);
  log(`\nSign in with the password ${samplePassword} as`);
  for (const [userName, what] of Object.entries(signIns)) log(`  ${userName.padEnd(20)} ${what}`);
  // This waits, so it stands after all the resources have been added; requests that come in
  // meanwhile find them in place.
  const portal = options.portal && (await openPortal(options.portal, parts, tokenLifetime));
  log('\nCodes and links that would be sent to them appear here.\n');
  return {
    address: own,
    ...(portal ? { portalAddress: portal.address } : {}),
    close: async () => {
      // The hub goes first, before the servers cut the connections that are left.
      hub.close();
      // Both servers are closed side by side, and the portal's is left out where none was opened.
      await Promise.all([server, ...(portal ? [portal.server] : [])].map(closeServer));
    },
  };
}
