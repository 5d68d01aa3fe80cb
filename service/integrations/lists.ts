import type { Business } from '../business/business.ts';
import type { Connection } from './providers.ts';

export type Person = [name: string, phoneNumber: string];

/** Those who are on the lists of the providers at first. */
export const newsletter: Person[] = [
  ['Olive Grant', '9145550171'],
  ['Peter Voss', '9145550172'],
  ['Quinn Abbot', '9145550173'],
];

/** The dashboards that a connection reaches. */
export function dashboardsOf(business: Business, { accountId, isForAll, locationIds }: Connection): number[] {
  return business.dashboards
    .filter((dashboard) => dashboard.accountId === accountId && (isForAll || locationIds.includes(dashboard.id)))
    .map(({ id }) => id);
}

/** Brings people to a dashboard as contacts, and where they come from a list, into the group of its name. */
export function bringPeople(business: Business, locationId: number, people: readonly Person[], list?: string): void {
  let group = business.groups.find((each) => each.locationId === locationId && each.name === list);
  if (list && !group) {
    group = {
      id: business.newId(),
      locationId,
      name: list,
      isKeyword: false,
      dateCreatedUTC: new Date().toISOString(),
    };
    business.groups.push(group);
  }
  for (const [name, phoneNumber] of people) {
    const contact =
      business.contactByPhone(locationId, phoneNumber) ?? business.newContact(locationId, phoneNumber, name);
    if (group && !contact.groupIds.includes(group.id)) contact.groupIds.push(group.id);
  }
}
