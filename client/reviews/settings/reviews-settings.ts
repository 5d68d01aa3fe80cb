import { computed, inject, Service } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { readLatest, withChanges } from '../../kit/requests/latest';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { saveChanges } from '../../kit/requests/save-changes';
import { saveLatest } from '../../kit/requests/save-latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewsBranding, ReviewsLocationSettings } from '../review-records';

type Defaults = Pick<ReviewsLocationSettings, 'reminder' | 'thanksMessage'>;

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
      this.defaults.forget(id);
      this.storedLogos.set(id, settings.branding.reviewCompanyLogoImg);
      return settings;
    },
    failure: 'There was error loading reviews location settings.',
  });

  private readonly defaults = saveChanges<LocationId, ReviewsLocationSettings>({
    read: (id) => readLatest(this.api.getLocationSettings(id)),
    merge: (opened, edited, latest) => ({
      ...latest,
      reminder: withChanges(opened.reminder, edited.reminder, latest.reminder),
      thanksMessage: withChanges(opened.thanksMessage, edited.thanksMessage, latest.thanksMessage),
    }),
    send: (id, settings) => this.api.updateLocationSettings(id, withTexts(settings)),
    show: (id, settings) => {
      const shown = this.record.value();
      if (shown) this.record.keep(id, withTexts({ ...settings, branding: shown.branding }));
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

  changeReminder(changes: Partial<Defaults['reminder']>): void {
    this.changeDefaults(({ reminder }) => ({ reminder: { ...reminder, ...changes } }));
  }

  changeThanks(changes: Partial<Defaults['thanksMessage']>): void {
    this.changeDefaults(({ thanksMessage }) => ({ thanksMessage: { ...thanksMessage, ...changes } }));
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

  private changeDefaults(change: (settings: ReviewsLocationSettings) => Partial<Defaults>): void {
    const [id, settings] = [this.dashboardId(), this.record.value()];
    if (id && settings) this.defaults.change(id, settings, change(settings));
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
