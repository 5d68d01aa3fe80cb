import { computed, inject, Service } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { readLatest, withChanges } from '../../kit/requests/latest';
import { loadedRecord } from '../../kit/requests/loaded-record';
import type { SaveChangesOptions } from '../../kit/requests/save-changes';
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
      this.tried.forEach((save) => save.forget());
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
  private readonly name = this.saving('reviewCompanyName', {
    send: (id, { reviewCompanyName }) => this.api.updateBrandingCompany(id, reviewCompanyName),
    saved: () => this.vlmNotificationService.showSuccess('Company name has been updated succesfully'),
    failure: 'Error update Company name',
  });
  private readonly color = this.saving('reviewBrandColor', {
    send: (id, { reviewBrandColor }) => this.api.updateBrandingColor(id, reviewBrandColor),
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
  /** What could not be saved of these goes along with each change. */
  private readonly tried = [this.defaults, this.name, this.color];
  private readonly saves = [...this.tried, this.logo];
  readonly isSaving = computed(() => this.saves.some((save) => save.busy()));

  changeReminder(changes: Partial<Defaults['reminder']>): void {
    this.change((id, settings) =>
      this.defaults.change(id, settings, { reminder: { ...settings.reminder, ...changes } }),
    );
  }

  changeThanks(changes: Partial<Defaults['thanksMessage']>): void {
    this.change((id, settings) =>
      this.defaults.change(id, settings, { thanksMessage: { ...settings.thanksMessage, ...changes } }),
    );
  }

  changeName(reviewCompanyName: string): void {
    this.change((id, { branding }) => this.name.change(id, branding, { reviewCompanyName }));
  }

  changeColor(reviewBrandColor: string): void {
    this.change((id, { branding }) => this.color.change(id, branding, { reviewBrandColor }));
  }

  /** Without a file there is no logo any more. */
  changeLogo(url: string, file?: Blob): void {
    this.change((id) => {
      this.keep(id, { reviewCompanyLogoImg: url });
      this.logo.save(id, { url, file });
    });
  }

  /** A field also reports when it goes away, and may then belong to the former dashboard. */
  private change(save: (id: LocationId, settings: ReviewsLocationSettings) => void): void {
    const [id, settings] = [this.dashboardId(), this.record.value()];
    if (!id || !settings) return;
    save(id, settings);
    this.tried.forEach((other) => other.retry());
  }

  /** A part of the branding, which has a request of its own. */
  private saving(
    part: keyof ReviewsBranding,
    options: Pick<SaveChangesOptions<LocationId, ReviewsBranding>, 'send' | 'saved' | 'failure'>,
  ) {
    return saveChanges<LocationId, ReviewsBranding>({
      ...options,
      read: async (id) => (await readLatest(this.api.getLocationSettings(id))).branding,
      show: (id, branding) => this.keep(id, { [part]: branding[part] }),
    });
  }

  private keep(id: LocationId, change: Partial<ReviewsBranding>): void {
    const settings = this.record.value();
    if (settings) this.record.keep(id, { ...settings, branding: { ...settings.branding, ...change } });
  }
}
