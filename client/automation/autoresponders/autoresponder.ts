import type { AttachmentModel } from '../../business/media/media-item';
import type { AddedFile } from '../../composer/form/form-message';
import { keysOf } from '../../core/members';
import type { SchedulePeriod } from '../schedule/schedule-period';
import type { AutoresponderType } from './autoresponder-type';

/** A text that a dashboard answers by itself. */
export interface Autoresponder {
  /** None until it is stored. */
  id?: number;
  locationId: LocationId;
  name: string;
  message: string;
  /** None until it is chosen. */
  autoresponderType?: AutoresponderType;
  isEnabled: boolean;
  /** Its own times, or the dashboard's office hours where it goes by them. */
  schedule: readonly SchedulePeriod[];
}

/** An autoresponse with its files, and what an editor has changed of them. */
export interface AutoresponderItem {
  autoresponder: Autoresponder;
  attachments: readonly AttachmentModel[];
  addedAttachments: readonly AddedFile[];
  removedAttachments: readonly AttachmentModel[];
}

/** What all autoresponses of a dashboard go by. */
export interface AutoresponderSettings {
  locationId: LocationId;
  officeHours: readonly SchedulePeriod[];
  /** So long a contact does not get the same answer again. */
  cooldownTimerInMinutes: number;
  isIgnoreEscalatedMessages: boolean;
}

/** What a user chooses from, and whether the office hours, own times or only the switch say when it answers. */
const kinds: Record<AutoresponderType, { name: string; icon: string; goesBy: 'office' | 'schedule' | 'switch' }> = {
  OfficeOpen: { name: 'When my office is open', icon: 'fal fa-clock', goesBy: 'office' },
  OfficeClosed: { name: 'When my office is closed', icon: 'fas fa-clock', goesBy: 'office' },
  CustomSchedule: { name: 'With a custom schedule', icon: 'fal fa-calendar', goesBy: 'schedule' },
  Manual: { name: 'When I manually set it', icon: 'fal fa-toggle-on', goesBy: 'switch' },
};
export const types = keysOf(kinds).map((value) => ({ value, ...kinds[value] }));

export const typeOf = (autoresponder: Autoresponder) =>
  types.find(({ value }) => value === autoresponder.autoresponderType);
