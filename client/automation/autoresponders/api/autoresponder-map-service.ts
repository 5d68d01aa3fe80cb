/*
 * Converts autoresponses and their settings between the server's records and the client's models.
 * Fields are copied one by one, while schedules and attachments go through their own map services.
 * Only the autoresponse itself is mapped back; its files are not part of that record.
 */
import { inject, Service } from '@angular/core';
import { AttachmentsMapService } from '../../../business/media/attachments-map-service';
import type { Answered } from '../../../core/api/answered';
import { ScheduleMapService } from '../../schedule/schedule-map-service';
import type { Autoresponder, AutoresponderItem, AutoresponderSettings } from '../autoresponder';
import { AutoresponderType } from '../autoresponder-type';
import type { AutoresponderDto, AutoresponderItemDto, AutoresponderSettingsDto } from './autoresponder-dto';

/** Turns the server's records of autoresponses into the client's and back. */
@Service()
export class AutoresponderMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly scheduleMapService = inject(ScheduleMapService);

  mapAutoresponderItem({ autoresponder, attachments }: Answered<AutoresponderItemDto>): AutoresponderItem {
    const { id, locationId, name, message, autoresponderType, isEnabled } = autoresponder;
    const schedule = this.scheduleMapService.mapSchedule(autoresponder.schedule);
    // Both change lists start empty, as a freshly loaded item has no edits yet. A missing
    // attachment list becomes an empty one.
    return {
      autoresponder: { id, locationId, name, message, autoresponderType, isEnabled, schedule },
      attachments: (attachments ?? []).map((item) => this.attachmentsMapService.mapAttachmentModel(item)),
      addedAttachments: [],
      removedAttachments: [],
    };
  }

  mapToAutoresponderDto(autoresponder: Autoresponder): AutoresponderDto {
    const { id, locationId, name, message, isEnabled } = autoresponder;
    // The type is optional in the client but required in the record, so a response without a
    // chosen type is sent as Manual.
    const { autoresponderType = AutoresponderType.Manual } = autoresponder;
    const schedule = this.scheduleMapService.mapToScheduleDto(autoresponder.schedule);
    return { id, locationId, name, message, autoresponderType, isEnabled, schedule };
  }

  /**
   * The server's settings do not say whose they are, so the location id comes from the caller.
   */
  mapAutoresponderSettings(locationId: LocationId, r: Answered<AutoresponderSettingsDto>): AutoresponderSettings {
    const { cooldownTimerInMinutes, isIgnoreEscalatedMessages } = r;
    const officeHours = this.scheduleMapService.mapSchedule(r.officeHours);
    return { locationId, officeHours, cooldownTimerInMinutes, isIgnoreEscalatedMessages };
  }
}
