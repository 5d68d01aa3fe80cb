import { InjectionToken } from '@angular/core';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type { ScheduledGroupMessageDetail } from '../../business/group-messages/group-message-records';
import type { DialogClass } from '../../kit/dialogs/dialog-records';

/** What a wizard for group messages starts with. */
export interface GroupMessageWizardParameters {
  /** The current dashboard, if none is named. */
  locationId?: LocationId;
  /** This group is picked at the start. */
  groupId?: number;
  /** These are single recipients at the start. */
  recipients?: ContactLookup[];
  /** So are the recipients of this earlier message. */
  srcGroupMessageId?: number;
  /** The text at the start. */
  message?: string;
  /** The scheduled message to change. */
  editMessage?: ScheduledGroupMessageDetail;
  /** Which closing words the result has. */
  startMode?: 'contacts';
}

/** Answers true once a message was sent or scheduled. */
export type GroupMessageWizard = DialogClass<GroupMessageWizardParameters & { locationId: LocationId }, true>;

/** Loads a wizard when it is first opened; group messages lie above the composer. Start-up binds it. */
export const GROUP_MESSAGE_WIZARDS = new InjectionToken<
  Record<'groupMessage' | 'mergeMessage', () => Promise<GroupMessageWizard>>
>('GROUP_MESSAGE_WIZARDS');
