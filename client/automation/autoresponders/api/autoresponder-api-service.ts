import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { ScheduleMapService } from '../../schedule/schedule-map-service';
import type { SchedulePeriod } from '../../schedule/schedule-period';
import type { AutoresponderItem, AutoresponderSettings } from '../autoresponder';
import type { AutoresponderItemDto, AutoresponderSettingsDto } from './autoresponder-dto';
import { AutoresponderMapService } from './autoresponder-map-service';

/** With the id of a dashboard or, for a single one, its own. */
const autoresponders = 'autoresponders';
const autoresponder = 'autoresponder';

/** Reads and changes what a dashboard answers by itself. */
@Service()
export class AutoresponderApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(AutoresponderMapService);
  private readonly scheduleMapService = inject(ScheduleMapService);

  /** In the order in which they are tried. */
  async getAutoresponders(locationId: LocationId): Promise<AutoresponderItem[]> {
    const data = await this.authApiService.get<AutoresponderItemDto[]>([autoresponders, locationId]);
    return (data ?? []).map((item) => this.mapService.mapAutoresponderItem(item));
  }

  async getAutoresponderSettings(locationId: LocationId): Promise<AutoresponderSettings> {
    const data = await this.authApiService.get<AutoresponderSettingsDto>([autoresponders, locationId, 'settings']);
    return this.mapService.mapAutoresponderSettings(locationId, data);
  }

  /** Adds an item without an id and changes any other. */
  upsertAutoresponder(item: AutoresponderItem): Promise<unknown> {
    const { attachments, addedAttachments, removedAttachments } = item;
    const isNew = item.autoresponder.id === undefined;
    const idsOf = (list: typeof attachments) => list.map(({ id }) => id).join(',');
    const form = new FormData();
    form.append('autoresponder', JSON.stringify(this.mapService.mapToAutoresponderDto(item.autoresponder)));
    form.append('removingAttachmentIds', isNew ? '' : idsOf(removedAttachments));
    // A duplicate has the files of the one that it was made from, which keeps its own.
    const kept = attachments.filter((attachment) => !removedAttachments.includes(attachment));
    form.append('copiedAttachmentIds', isNew ? idsOf(kept) : '');
    for (const { blob } of addedAttachments) form.append('attachments', blob);
    return this.authApiService.put(autoresponder, form);
  }

  deleteAutoresponder(id: number): Promise<unknown> {
    return this.authApiService.delete([autoresponder, id]);
  }

  /** Takes the ids in the order in which the autoresponses are to be tried. */
  reorderAutoresponders(locationId: LocationId, ids: readonly number[]): Promise<unknown> {
    return this.authApiService.put([autoresponders, locationId, 'order'], { ids });
  }

  setIsEnabled(id: number, isEnabled: boolean): Promise<unknown> {
    return this.authApiService.put([autoresponder, id, 'enabled'], { isEnabled });
  }

  setCooldownTimer(locationId: LocationId, minutes: number): Promise<unknown> {
    return this.authApiService.put([autoresponders, locationId, 'cooldown-timer'], { minutes });
  }

  setIgnoreEscalatedMessages(locationId: LocationId, isIgnored: boolean): Promise<unknown> {
    return this.authApiService.put([autoresponders, locationId, 'ignore-escalated'], { isIgnored });
  }

  setOfficeHours(locationId: LocationId, officeHours: readonly SchedulePeriod[]): Promise<unknown> {
    const body = { officeHours: this.scheduleMapService.mapToScheduleDto(officeHours) };
    return this.authApiService.put([autoresponders, locationId, 'office-hours'], body);
  }
}
