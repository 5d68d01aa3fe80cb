/*
 * Holds the state of one autoresponder page: the rows, their order and the settings, each loaded
 * for the dashboard that is current. Changes go to the server, mostly through one shared attempt
 * whose result tells whether they were taken. Edits made from an opened copy are first laid over a
 * fresh read, so that what others stored meanwhile is not overwritten wholesale. Upserts and
 * office hours compare the dashboard again after the wait, since the user may have switched.
 */
import { inject, Service } from '@angular/core';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { removeRow } from '../../../kit/lists/row-changes';
import { rowOrder } from '../../../kit/lists/row-order';
import { wholeList } from '../../../kit/lists/whole-list';
import { attempt } from '../../../kit/requests/attempt';
import { changesOf, readLatest } from '../../../kit/requests/latest';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { saveLatest } from '../../../kit/requests/save-latest';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import type { SchedulePeriod } from '../../schedule/schedule-period';
import { mergeDays } from '../../schedule/schedule-period';
import { AutoresponderApiService } from '../api/autoresponder-api-service';
import type { Autoresponder, AutoresponderItem, AutoresponderSettings } from '../autoresponder';
import { typeOf } from '../autoresponder';
import { AutoresponderType } from '../autoresponder-type';

const settingsNotSaved = 'There was an error updating Autoresponders settings.';

/** A row of the list, by the id that the server has given it. */
export interface AutoresponderRow extends AutoresponderItem {
  id: number;
}

/** The autoresponses of the current dashboard and what they go by, with every change of them. */
@Service({ autoProvided: false })
export class AutoresponderListService {
  private readonly apiService = inject(AutoresponderApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * A function and not a value, so that each call reads the dashboard of that moment; the checks
   * after an await depend on it.
   */
  private readonly locationId = () => this.permissionsService.currentLocationId;

  readonly saving = attempt();
  /**
   * Lifts the nested id to the row, where ordering, switching and removing look for it; an item
   * without one gets 0.
   */
  private readonly load = async (locationId: LocationId): Promise<AutoresponderRow[]> =>
    (await this.apiService.getAutoresponders(locationId)).map((item) => ({ ...item, id: item.autoresponder.id ?? 0 }));
  readonly responses = wholeList<AutoresponderRow, LocationId>({
    owner: this.locationId,
    load: this.load,
    failure: 'There was error loading Autoresponders.',
  });
  /** The first that may answer does. */
  readonly order = rowOrder(this.responses, {
    owner: this.locationId,
    load: this.load,
    save: (of, rows) =>
      this.apiService.reorderAutoresponders(
        of,
        rows.map(({ id }) => id),
      ),
    failure: 'There was an error updating the order.',
  });
  readonly settings = loadedRecord<AutoresponderSettings, LocationId>({
    owner: this.locationId,
    load: (id) => this.apiService.getAutoresponderSettings(id),
    failure: 'There was error loading Autoresponders settings.',
  });
  /** A refused time stays chosen. */
  private readonly cooldownTimers = saveLatest<LocationId, number>({
    send: (id, minutes) => this.apiService.setCooldownTimer(id, minutes),
    failure: settingsNotSaved,
  });

  /** The current dashboard's settings, also when they could not be loaded before. */
  async requireSettings(): Promise<AutoresponderSettings | undefined> {
    const id = this.locationId();
    const known = this.settings.value();
    if (known || id === undefined) return known;
    const loaded = await this.saving.run('There was error loading Autoresponders settings.', () =>
      this.apiService.getAutoresponderSettings(id),
    );
    // A failed load and a switch of dashboard both end here with undefined, so settings that
    // arrive too late are dropped rather than kept.
    if (!loaded || id !== this.locationId()) return undefined;
    this.settings.keep(id, loaded);
    return loaded;
  }

  /** Answers whether an autoresponse, new or changed, is stored, as far as the office hours allow it. */
  async upsert(opened: Autoresponder, item: AutoresponderItem): Promise<boolean> {
    const { id, locationId } = opened;
    const isStored = await this.saving.run('There was error save Autoresponders.', async () => {
      // A new response has no stored counterpart, so its opened copy serves as the latest; an
      // existing one is read again, and nothing is sent if it is gone.
      const latest = id === undefined ? opened : await readLatest(this.find(locationId, id));
      const edited = item.autoresponder;
      // Only what differs between the opened and the edited copy is laid over the latest. Type and
      // schedule travel together: opened as Manual, stored meanwhile as CustomSchedule, a change
      // of the schedule alone sends Manual with the new schedule.
      const changed = { ...latest, ...changesOf(opened, edited, ['autoresponderType', 'schedule']) };
      // With the same type on both sides the schedules are comparable and are merged by day;
      // otherwise the edited schedule replaces the stored one whole.
      if (changed.autoresponderType === latest.autoresponderType) {
        changed.schedule = mergeDays(opened.schedule, edited.schedule, latest.schedule);
      }
      const byOffice = typeOf(changed)?.goesBy === 'office' ? await this.getByOffice(locationId) : {};
      // The office part is spread last, so it overrides the type, schedule or enabled state that
      // the edit carries.
      await this.apiService.upsertAutoresponder({ ...item, autoresponder: { ...changed, ...byOffice } });
    });
    if (isStored && locationId === this.locationId()) this.responses.reload();
    return isStored;
  }

  async setIsEnabled({ id, autoresponder }: AutoresponderRow, isEnabled: boolean): Promise<void> {
    // Changes one row by id in the rows of the moment, so other changes made during the request
    // survive a later putting back.
    const show = (value: boolean) =>
      this.responses.change((rows) =>
        rows.map((row) =>
          row.id === id ? { ...row, autoresponder: { ...row.autoresponder, isEnabled: value } } : row,
        ),
      );
    show(isEnabled);
    const isStored = await this.saving.run(settingsNotSaved, () => this.apiService.setIsEnabled(id, isEnabled), id);
    if (!isStored) show(autoresponder.isEnabled);
  }

  async remove({ id }: AutoresponderRow): Promise<void> {
    const isRemoved = await this.saving.run(
      'There was an error deleting the autoresponse.',
      () => this.apiService.deleteAutoresponder(id),
      id,
    );
    if (!isRemoved) return;
    removeRow(this.responses, id);
    this.vlmNotificationService.showSuccess('The autoresponse was deleted.');
  }

  setCooldownTimer(cooldownTimerInMinutes: number): void {
    // Shown at once and saved for the dashboard whose settings are on show; without loaded
    // settings there is no id and nothing is sent.
    const id = this.show({ cooldownTimerInMinutes });
    if (id !== undefined) this.cooldownTimers.save(id, cooldownTimerInMinutes);
  }

  async setIgnoreEscalatedMessages(isIgnoreEscalatedMessages: boolean): Promise<void> {
    const id = this.show({ isIgnoreEscalatedMessages });
    if (id === undefined) return;
    const isStored = await this.saving.run(
      'There was error updating Autoresponders settings.',
      () => this.apiService.setIgnoreEscalatedMessages(id, isIgnoreEscalatedMessages),
      'ignoreEscalated',
    );
    // Put back only while the same dashboard is current, or the old value would land in the
    // settings of another.
    if (!isStored && id === this.locationId()) this.show({ isIgnoreEscalatedMessages: !isIgnoreEscalatedMessages });
  }

  /** Answers whether they are stored. */
  async setOfficeHours(opened: AutoresponderSettings, edited: readonly SchedulePeriod[]): Promise<boolean> {
    const { locationId } = opened;
    const officeHours = await this.saving.run(
      settingsNotSaved,
      async () => {
        const latest = await readLatest(this.apiService.getAutoresponderSettings(locationId));
        const merged = mergeDays(opened.officeHours, edited, latest.officeHours);
        await this.apiService.setOfficeHours(locationId, merged);
        return merged;
      },
      'officeHours',
    );
    if (officeHours && locationId === this.locationId()) this.show({ officeHours });
    // An empty array is truthy, so removing all hours still counts as stored; only a failed
    // attempt gives a falsy value.
    return !!officeHours;
  }

  private async find(locationId: LocationId, id: number): Promise<Autoresponder | undefined> {
    const items = await this.apiService.getAutoresponders(locationId);
    return items.find(({ autoresponder }) => autoresponder.id === id)?.autoresponder;
  }

  /** What the dashboard's office hours make of an autoresponse that goes by them. */
  private async getByOffice(locationId: LocationId): Promise<Partial<Autoresponder>> {
    const { officeHours } = await this.apiService.getAutoresponderSettings(locationId);
    // With no hours at all there are no closed hours to go by, so the response is stored as Manual
    // and switched off.
    return officeHours.length
      ? { schedule: officeHours }
      : { autoresponderType: AutoresponderType.Manual, isEnabled: false };
  }

  /** Changes the settings on show, and tells whose they are. */
  private show(changed: Partial<AutoresponderSettings>): LocationId | undefined {
    const settings = this.settings.value();
    // The copy is kept under its own dashboard id; before settings are loaded nothing changes and
    // the caller gets undefined.
    if (settings) this.settings.keep(settings.locationId, { ...settings, ...changed });
    return settings?.locationId;
  }
}
