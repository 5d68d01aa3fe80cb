import { inject, Service } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import type { GroupMessageRequest } from './group-message-request';

/** Adds people to a group message and takes them out again, and keeps the numbers of its groups' members true. */
@Service()
export class MessageRecipients {
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly keyOf = (phoneNumber: string) => this.domainUtilsService.normalizePhoneNumber(phoneNumber);

  /** Fails when the group's members cannot be counted; it stays picked. */
  async pick(request: GroupMessageRequest, group: ContactGroup): Promise<void> {
    if (request.selectedGroups().some(({ id }) => id === group.id)) return;
    const picked = { ...group, groupMembersCount: undefined };
    request.selectedGroups.update((groups) => [...groups, picked]);
    await this.count(request, picked);
  }

  remove(request: GroupMessageRequest, { id }: Pick<ContactGroup, 'id'>): void {
    request.selectedGroups.update((groups) => groups.filter((group) => group.id !== id));
    // Nobody is left to be taken out of.
    if (!request.selectedGroups().length) request.excludedPhoneNumbers.set([]);
  }

  /** Adds those that are not among the single recipients yet, and tells how many these are. */
  add(request: GroupMessageRequest, contacts: readonly ContactLookup[]): number {
    const known = new Set(request.individualRecipients().map(({ phoneNumber }) => this.keyOf(phoneNumber)));
    // One look for each: a sent message brings a hundred thousand.
    const added = contacts.filter(({ phoneNumber }) => known.size < known.add(this.keyOf(phoneNumber)).size);
    if (!added.length) return 0;
    request.individualRecipients.update((recipients) => [...recipients, ...added]);
    // Who is wanted by number is not left out any more.
    const excluded = request.excludedPhoneNumbers();
    const stillExcluded = excluded.filter((phoneNumber) => !known.has(this.keyOf(phoneNumber)));
    if (stillExcluded.length < excluded.length) {
      request.excludedPhoneNumbers.set(stillExcluded);
      void this.countAgain(request);
    }
    return added.length;
  }

  /** Leaves members out of the whole message: of all picked groups, not only the one with these others, and singly. */
  exclude(request: GroupMessageRequest, { id }: ContactGroup, phoneNumbers: readonly string[], others: number): void {
    if (!phoneNumbers.length) return;
    const left = new Set(phoneNumbers.map(this.keyOf));
    request.individualRecipients.update((recipients) =>
      recipients.filter(({ phoneNumber }) => !left.has(this.keyOf(phoneNumber))),
    );
    request.excludedPhoneNumbers.update((excluded) => [...excluded, ...phoneNumbers]);
    request.selectedGroups.update((groups) =>
      groups.map((group) => (group.id === id ? { ...group, groupMembersCount: others } : group)),
    );
    // Whoever has taken out all of its members does not want them by way of another group either.
    if (!others) {
      for (const groups of [request.groups, request.selectedGroups]) {
        groups.update((rows) => rows.filter((group) => group.id !== id));
      }
    }
    void this.countAgain(request, { id });
  }

  /** Ends when all groups are counted; fails when one cannot be. */
  async countMissing(request: GroupMessageRequest): Promise<void> {
    const findMissing = () =>
      request.selectedGroups().filter(({ groupMembersCount }) => groupMembersCount === undefined);
    for (let missing = findMissing(); missing.length; missing = findMissing()) {
      await Promise.all(missing.map((group) => this.count(request, group)));
    }
  }

  /** After a change of those who are left out. Groups that cannot be counted now stay without a number. */
  async countAgain(request: GroupMessageRequest, except?: Pick<ContactGroup, 'id'>): Promise<void> {
    request.selectedGroups.update((groups) =>
      // New records, so that answers to earlier questions find theirs no more.
      groups.map((group) => (group.id === except?.id ? group : { ...group, groupMembersCount: undefined })),
    );
    const counted = request.selectedGroups().filter(({ id }) => id !== except?.id);
    await Promise.allSettled(counted.map((group) => this.count(request, group)));
  }

  private async count(request: GroupMessageRequest, group: ContactGroup): Promise<void> {
    const groupMembersCount = await this.countMembers(request, group);
    request.selectedGroups.update((groups) =>
      groups.map((each) => (each === group ? { ...group, groupMembersCount } : each)),
    );
  }

  private async countMembers(request: GroupMessageRequest, group: ContactGroup): Promise<number> {
    const excluded = new Set(request.excludedPhoneNumbers());
    if (group.isAllContacts) {
      const count = await this.lookupApiService.getEligibleContactsCount(request.locationId);
      return Math.max(0, count - excluded.size);
    }
    if (!excluded.size) return this.lookupApiService.getGroupMembersCount(group.id);
    // Only its members tell how many of those who are left out it has.
    const members = await this.lookupApiService.getContactsForGroup(group.id);
    return members.filter(({ phoneNumber }) => !excluded.has(phoneNumber)).length;
  }
}
