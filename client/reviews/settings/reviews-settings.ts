import { computed, inject, linkedSignal, Service } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { readLatest } from '../../kit/requests/latest';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { saveLatest } from '../../kit/requests/save-latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewsBranding, ReviewsLocationSettings } from '../review-records';

type Defaults = Pick<ReviewsLocationSettings, 'reminder' | 'thanksMessage'>;
type Changes = { [Part in keyof Defaults]?: Partial<Defaults[Part]> };

const standardThanks = 'We truly appreciate your feedback! We look forward to serving you in the future.';
const standardReminder = 'Hi! We’d still love to have your feedback if you can spare a moment.';

/** What is switched on goes out with the standard text until there is another. */
function withTexts<T extends Defaults>(settings: T): T {
  const { reminder, thanksMessage } = settings;
  return {
    ...settings,
    reminder: { ...reminder, message: reminder.message || (reminder.isEnabled ? standardReminder : '') },
    thanksMessage: {
      ...thanksMessage,
      message: thanksMessage.message || (thanksMessage.isEnabled ? standardThanks : ''),
    },
  };
}

const withChanges = <T extends Changes>(settings: T, { reminder, thanksMessage }: Changes): T => ({
  ...settings,
  reminder: { ...settings.reminder, ...reminder },
  thanksMessage: { ...settings.thanksMessage, ...thanksMessage },
});

/** The review settings of the current dashboard. Each change is saved at once, to the dashboard that it was made for. */
@Service({ autoProvided: false })
export class ReviewsSettings {
  private readonly api = inject(ReviewsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** The logos on the server, by dashboard. */
  private readonly storedLogos = new Map<LocationId, string>();

  readonly dashboardId = computed(() => this.permissionsService.pageLocationId);
  readonly record = loadedRecord({
    owner: this.dashboardId,
    load: async (id: LocationId) => {
      await Promise.all(this.saves.map((save) => save.settled(id)));
      const settings = withTexts(await this.api.getLocationSettings(id));
      this.storedLogos.set(id, settings.branding.reviewCompanyLogoImg);
      return settings;
    },
    failure: 'There was error loading reviews location settings.',
  });

  /** Of the defaults, made by the user. Each save takes them all along, since only the newest one waits. */
  private readonly unsaved = linkedSignal<LocationId | undefined, Changes>({
    source: this.dashboardId,
    computation: () => ({}),
  });
  private readonly defaults = saveLatest<LocationId, Changes>({
    send: async (id, changes) => {
      const latest = withTexts(withChanges(await readLatest(this.api.getLocationSettings(id)), changes));
      await this.api.updateLocationSettings(id, latest);
      const shown = this.record.value();
      if (shown) this.record.keep(id, withTexts(withChanges({ ...latest, branding: shown.branding }, this.unsaved())));
    },
    saved: (id) => {
      if (id === this.dashboardId()) this.unsaved.set({});
    },
    failure: 'There was error update reviews location settings.',
  });
  private readonly name = saveLatest<LocationId, string>({
    send: (id, name) => this.api.updateBrandingCompany(id, name),
    saved: () => this.vlmNotificationService.showSuccess('Company name has been updated succesfully'),
    failure: 'Error update Company name',
  });
  private readonly color = saveLatest<LocationId, string>({
    send: (id, color) => this.api.updateBrandingColor(id, color),
    saved: () => this.vlmNotificationService.showSuccess('Color has been updated succesfully'),
    failure: 'Error update color',
  });
  private readonly logo = saveLatest<LocationId, { url: string; file?: Blob }>({
    send: (id, { file }) => this.api.updateBrandingLogo(id, file),
    saved: (id, { url }) => {
      this.storedLogos.set(id, url);
      this.vlmNotificationService.showSuccess('Logo has been updated succesfully');
    },
    failed: (id) => this.keep(id, { reviewCompanyLogoImg: this.storedLogos.get(id) }),
    failure: 'Error update logo',
  });
  private readonly saves = [this.defaults, this.name, this.color, this.logo];
  readonly isSaving = computed(() => this.saves.some((save) => save.busy()));

  changeReminder(reminder: Partial<Defaults['reminder']>): void {
    this.changeDefaults({ reminder });
  }

  changeThanks(thanksMessage: Partial<Defaults['thanksMessage']>): void {
    this.changeDefaults({ thanksMessage });
  }

  changeName(reviewCompanyName: string): void {
    this.changeBranding({ reviewCompanyName }, (id) => this.name.save(id, reviewCompanyName));
  }

  changeColor(reviewBrandColor: string): void {
    this.changeBranding({ reviewBrandColor }, (id) => this.color.save(id, reviewBrandColor));
  }

  /** Without a file there is no logo any more. */
  changeLogo(url: string, file?: Blob): void {
    this.changeBranding({ reviewCompanyLogoImg: url }, (id) => this.logo.save(id, { url, file }));
  }

  private changeDefaults(changes: Changes): void {
    const [id, settings] = [this.dashboardId(), this.record.value()];
    if (!id || !settings) return;
    this.unsaved.update((unsaved) => withChanges(unsaved, changes));
    this.record.keep(id, withTexts(withChanges(settings, changes)));
    this.defaults.save(id, this.unsaved());
  }

  private changeBranding(change: Partial<ReviewsBranding>, save: (id: LocationId) => void): void {
    const id = this.dashboardId();
    // A field also reports when it goes away, and may then belong to the former dashboard.
    if (!id || !this.record.value()) return;
    this.keep(id, change);
    save(id);
  }

  private keep(id: LocationId, change: Partial<ReviewsBranding>): void {
    const settings = this.record.value();
    if (settings) this.record.keep(id, { ...settings, branding: { ...settings.branding, ...change } });
  }
}
