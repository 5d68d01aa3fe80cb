import type { AttachmentModelDto } from '../../../business/media/media-dto';
import type { SchedulePeriodDto } from '../../schedule/schedule-dto';
import type { AutoresponderType } from '../autoresponder-type';

export interface AutoresponderDto {
  /** None for one that is to be added. */
  id?: number;
  locationId: LocationId;
  name: string;
  message: string;
  autoresponderType: AutoresponderType;
  isEnabled: boolean;
  /** Those that go by the office hours have these. */
  schedule: SchedulePeriodDto[];
}

/** One row of the list, which has the order in which they are tried. */
export interface AutoresponderItemDto {
  autoresponder: AutoresponderDto;
  attachments: AttachmentModelDto[];
}

export interface AutoresponderSettingsDto {
  officeHours: SchedulePeriodDto[];
  cooldownTimerInMinutes: number;
  isIgnoreEscalatedMessages: boolean;
}
