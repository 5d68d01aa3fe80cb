import { computed, signal } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type {
  MergeDataField,
  ScheduledGroupMessageDetail,
  UploadedMergeData,
} from '../../business/group-messages/group-message-records';
import type { AutoSignature, DuplicateCheckRequest } from '../../business/lookups/lookup-records';
import type { UploadedMedia } from '../../business/media/media-item';
import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { MergeFieldMissingBehavior } from '../../composer/fields/merge-field-item';
import { allContactsGroup } from '../../composer/group-messages/all-contacts-group';

/** What happens to recipients without a value for a field of the text. */
export interface GroupMessageMergeFieldSetting {
  id: number | string;
  /** The field's token, as it stands in the text. */
  wrappedId: string;
  missingBehavior: MergeFieldMissingBehavior;
  replacementText?: string;
}

/**
 * The group message that a wizard is about: its steps fill it in and read it. A custom merge message goes to the rows of
 * an uploaded sheet, any other one to groups and single numbers.
 */
export class GroupMessageRequest {
  /** A repeated request with the same one sends nothing again. */
  readonly uniqueIdentifier = crypto.randomUUID();
  /** The scheduled message under edit, as its user has last seen it on the server. */
  readonly stored = signal<ScheduledGroupMessageDetail | undefined>(undefined);
  readonly isEditMode = computed(() => this.stored() !== undefined);

  /** The dashboard's groups, that of all contacts first. */
  readonly groups = signal<ContactGroup[]>([allContactsGroup]);
  /** Each with the number of its members that are not left out, once that is known. */
  readonly selectedGroups = signal<ContactGroup[]>([]);
  /** Those that can still be picked. */
  readonly offeredGroups = computed(() => {
    const picked = new Set(this.selectedGroups().map(({ id }) => id));
    return this.groups().filter(({ id }) => !picked.has(id));
  });
  readonly individualRecipients = signal<ContactLookup[]>([]);
  /** Taken out of the picked groups, or out of the sheet. */
  readonly excludedPhoneNumbers = signal<string[]>([]);
  /** Read from an uploaded or pasted list, or from the sheet. */
  readonly importedPhoneNumbers = signal<string[]>([]);
  readonly toEligibleContacts = computed(() => this.selectedGroups().some(({ isAllContacts }) => isAllContacts));
  /** As many as the rows on show say; people in several of them count in each. */
  readonly totalRecipients = computed(() => {
    if (this.isMerge) {
      const [numbers, excluded] = [this.importedPhoneNumbers(), new Set(this.excludedPhoneNumbers())];
      // Looking for each of a hundred thousand numbers takes a while.
      return excluded.size ? numbers.filter((number) => !excluded.has(number)).length : numbers.length;
    }
    const inGroups = this.selectedGroups().reduce((sum, { groupMembersCount = 0 }) => sum + groupMembersCount, 0);
    return this.individualRecipients().length + inGroups;
  });
  readonly duplicateContactsExist = signal(false);

  /** What a contact reads in front of the first text. */
  readonly stopMessage = signal('');
  readonly messageToSend = signal('');
  readonly signature = signal<Pick<AutoSignature, 'id' | 'signature'> | null>(null);
  readonly mmsMedias = signal<UploadedMedia[]>([]);
  /** Null sends at once. */
  readonly scheduledTime = signal<Date | null>(null);
  readonly recurrence = signal<MessageRecurrence | null>(null);
  /** For the fields in the text. */
  readonly groupMessageMergeFields = signal<GroupMessageMergeFieldSetting[]>([]);

  /** Names the stored sheet, also that of a message under edit. */
  readonly mergeId = signal<string | undefined>(undefined);
  /** The columns of the sheet. */
  readonly mergeFields = signal<MergeDataField[]>([]);
  readonly uploadedMergeData = signal<UploadedMergeData | undefined>(undefined);
  readonly isFileValid = signal(false);

  /** A try had no answer, and the server may have the message all the same. */
  readonly isInDoubt = signal(false);
  /** When the server took it. */
  readonly sentDateTime = signal<Date | undefined>(undefined);

  constructor(
    readonly locationId: LocationId,
    readonly isMerge = false,
  ) {}

  /** The stored message as the server tells of it once this has taken its place. */
  over(stored: ScheduledGroupMessageDetail): ScheduledGroupMessageDetail {
    return {
      ...stored,
      excludedPhoneNumbers: this.excludedPhoneNumbers(),
      groups: this.selectedGroups().filter(({ isAllContacts }) => !isAllContacts),
      individualRecipients: this.individualRecipients(),
      message: this.messageToSend(),
      mmsAttachments: this.mmsMedias(),
      recipientsListId: this.mergeId() ?? null,
      recurrence: this.recurrence(),
      scheduleDateTime: this.scheduledTime(),
      signatureId: this.signature()?.id ?? null,
      toEligibleContacts: this.toEligibleContacts(),
    };
  }

  getComposeCheckDuplicatesReqModel(): DuplicateCheckRequest {
    return {
      dashboardId: this.locationId,
      individualPhoneNumbers: this.individualRecipients().map(({ phoneNumber }) => phoneNumber),
      selectedGroupIds: this.selectedGroups().map(({ id }) => id),
      toAllEligibleContacts: this.toEligibleContacts(),
    };
  }
}
