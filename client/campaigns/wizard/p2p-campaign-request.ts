import { computed, signal } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { allContactsGroup } from '../../composer/group-messages/all-contacts-group';
import type { NewP2pCampaign, UploadedRecipients } from '../campaign-records';
import { CampaignRequest } from './campaign-request';

/** A campaign to groups and uploaded lists. */
export class P2pCampaignRequest extends CampaignRequest {
  /** The dashboard's groups, that of all contacts first. */
  readonly groups = signal<readonly ContactGroup[]>([allContactsGroup]);
  /** Each with the number of its members, once that is known. */
  readonly selectedGroups = signal<readonly ContactGroup[]>([]);
  /** Those that can still be picked. */
  readonly offeredGroups = computed(() => {
    const picked = new Set(this.selectedGroups().map(({ id }) => id));
    return this.groups().filter(({ id }) => !picked.has(id));
  });
  readonly uploadedRecipients = signal<readonly UploadedRecipients[]>([]);

  /** As many as the rows on show say; people in several of them count in each. */
  readonly totalRecipients = computed(
    () =>
      this.selectedGroups().reduce((sum, { groupMembersCount = 0 }) => sum + groupMembersCount, 0) +
      this.uploadedRecipients().reduce((sum, { contactCount }) => sum + contactCount, 0),
  );
  override readonly isCounted = computed(() =>
    this.selectedGroups().every(({ groupMembersCount }) => groupMembersCount !== undefined),
  );

  readonly mergeFields = computed(() => this.uploadedRecipients().flatMap(({ mergeFields }) => mergeFields ?? []));
  /** The campaign goes to the rows of one list with values for the text. */
  readonly mergeMode = computed(() => this.mergeFields().length > 0);
  /** It goes to groups or lists of numbers, which have none. */
  readonly nonMergeMode = computed(
    () => !this.mergeMode() && this.selectedGroups().length + this.uploadedRecipients().length > 0,
  );

  toNewCampaign(): NewP2pCampaign {
    return {
      name: this.name().trim(),
      locationId: this.locationId,
      groups: this.selectedGroups(),
      toEligibleContacts: this.selectedGroups().some(({ isAllContacts }) => isAllContacts),
      uploadedRecipients: this.uploadedRecipients(),
      messageToSend: this.messageToSend(),
      signatureId: this.signature()?.id ?? 0,
      mmsMedias: this.mmsMedias(),
      scheduledTime: this.scheduledTime(),
      uniqueIdentifier: this.uniqueIdentifier,
    };
  }
}
