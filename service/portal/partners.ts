/*
 * Answers the portal's questions about partners: the list, one partner's details, its usage and
 * its users. Nothing is stored here; each answer is worked out from the directory when asked for,
 * so an account that staff move to another partner counts there from the next request.
 */
import type {
  AdminPartnerDto,
  AdminPartnerOverviewDto,
  AdminPartnerUsageDto,
  AdminPartnerUsersDto,
} from '../../admin/partners/api/partners-dto.ts';
import { statusOf } from './accounts.ts';
import type { PortalParts } from './portal.ts';
import { dashboardsEver, usageLine, usageSummary } from './usage.ts';

/** The organisations to which accounts belong, and what those accounts text. */
export function addPartners({ router, directory }: PortalParts): void {
  // An account without a partner has no `partnerId` and so matches none.
  const accountsOf = (id: number) => directory.accounts.filter(({ file }) => file.partnerId === id);

  router.on('GET', 'webservices/adminportal/partners', (): AdminPartnerDto[] => {
    // Filtered once, then counted for each partner.
    const active = directory.accounts.filter((entry) => statusOf(entry) === 'Active');
    return directory.partners.map(({ id, name }) => {
      return { id, name, activeAccounts: active.filter(({ file }) => file.partnerId === id).length };
    });
  });

  router.on('GET', 'webservices/adminportal/partneroverview/:id', ({ path }): AdminPartnerOverviewDto => {
    const { id, name, signUpUTC, status, contacts } = directory.partner(path.id);
    // The order of the contacts carries their meaning, and both have to be there, since their
    // fields are read unchecked.
    const [main, secondary] = contacts;
    return {
      id,
      name,
      signUpDate: signUpUTC,
      status,
      mainContactFirstName: main.firstName,
      mainContactLastName: main.lastName,
      mainContactEmail: main.email,
      mainContactPhoneNumber: main.phoneNumber,
      secondaryContactFirstName: secondary.firstName,
      secondaryContactLastName: secondary.lastName,
      secondaryContactEmail: secondary.email,
      secondaryContactPhoneNumber: secondary.phoneNumber,
    };
  });

  router.on('GET', 'webservices/adminportal/partnerusage/:id', ({ path }): AdminPartnerUsageDto => {
    // The id in the path is text, while `accountsOf` compares strictly with numbers, so the
    // partner's own id is used.
    const { id } = directory.partner(path.id);
    // The dashboards of each account are gathered once, for the total and for its own line, so
    // that both rest on the same ones.
    const accounts = accountsOf(id).map((entry) => ({ entry, dashboards: dashboardsEver(entry) }));
    return {
      ...usageSummary(accounts.flatMap(({ dashboards }) => dashboards)),
      accounts: accounts.map(({ entry: { account }, dashboards }) => ({
        accountId: account.id,
        accountName: account.companyName,
        ...usageLine(dashboards),
      })),
    };
  });

  router.on('GET', 'webservices/adminportal/partnerusers/:id', ({ path }): AdminPartnerUsersDto => {
    const { users } = directory.partner(path.id);
    // Everything but the renamed date goes out as it is, so a field added to a partner's users
    // would be sent as well.
    return { users: users.map(({ createdUTC, ...user }) => ({ ...user, dateCreated: createdUTC })) };
  });
}
