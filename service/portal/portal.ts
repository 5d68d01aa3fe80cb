import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { Business } from '../business/business.ts';
import { samplePassword } from '../business/sample/office.ts';
import { Router } from '../http/router.ts';
import { createHttpServer } from '../http/server.ts';
import type { Parts } from '../parts.ts';
import { Codes } from '../session/codes.ts';
import { addSignIn } from '../session/sign-in.ts';
import { bearerOf, Tokens } from '../session/tokens.ts';
import { addAccountDetails } from './account.ts';
import { addAccountDashboards } from './account-dashboards.ts';
import { addAccountUsers } from './account-users.ts';
import { addAccountSearch } from './accounts.ts';
import { addAppStatus } from './app-status.ts';
import type { Directory } from './directory.ts';
import { addPartners } from './partners.ts';
import { addGroupMessageMonitor } from './group-messages.ts';
import { addHome } from './home.ts';
import { addListCleaning } from './list-cleaning.ts';
import { addAccountRegistration } from './registration.ts';
import { sampleDirectory } from './sample/accounts.ts';
import { staffOffice, staffSignIns } from './staff.ts';
import { addStaffUsers } from './users.ts';

/** What the requests of the staff portal work with. */
export interface PortalParts {
  /** The portal's own requests, under tokens of its own. */
  router: Router;
  staff: Business;
  /** Those of the staff. */
  tokens: Tokens;
  directory: Directory;
  /** The side of the service that businesses use: what staff change has to show there. */
  client: Parts;
  log(line: string): void;
}

export interface PortalOptions {
  /** 0 takes any free one. */
  port: number;
  /** The folder of the built portal to serve as well. */
  pages?: string;
  /** The address to name at the start, when another server stands in front. */
  address?: string;
}

/**
 * The service's second door, for its own staff. It has an address of its own, since browsers keep what they store apart
 * by that, and neither side knows the sign-ins of the other.
 */
export async function openPortal(
  { port, pages, address }: PortalOptions,
  client: Parts,
  tokenLifetime: number,
): Promise<{ server: Server; address: string }> {
  const router = new Router();
  const tokens = new Tokens(tokenLifetime);
  const { faults, log } = client;
  const server = createHttpServer({
    router,
    faults,
    userOf: (request) => tokens.userOf(bearerOf(request)),
    ...(pages ? { pages: join(import.meta.dirname, '../..', pages) } : {}),
  });
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, '127.0.0.1', resolve));

  const staff = staffOffice();
  const parts: PortalParts = { router, staff, tokens, directory: sampleDirectory(client.business), client, log };
  addSignIn({ ...client, router, business: staff, tokens, codes: new Codes(log) });
  addAccountSearch(parts);
  addPartners(parts);
  addGroupMessageMonitor(parts);
  addAppStatus(parts);
  addHome(parts);
  addListCleaning(parts);
  addStaffUsers(parts);
  addAccountDetails(parts);
  addAccountRegistration(parts);
  addAccountUsers(parts);
  addAccountDashboards(parts);
  const own = `http://localhost:${(server.address() as AddressInfo).port}`;
  if (pages || address) log(`\nThe staff portal is open at ${address ?? own}`);
  log(`\nStaff sign in there with the password ${samplePassword} as`);
  for (const [userName, what] of Object.entries(staffSignIns)) log(`  ${userName.padEnd(20)} ${what}`);
  return { server, address: own };
}
