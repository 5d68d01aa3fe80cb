/*
 * Loads the businesses of the connected account when the dialog opens, offers them as radio
 * buttons and saves the chosen one. Google locations and Facebook pages are both turned into one
 * shape that brings its own `save`, so neither the template nor `submit` needs to know the
 * platform. The selection is an index into the loaded choices. A successful save closes the dialog
 * with `true`; after a failed one it stays open for another try.
 */
import { Component, inject, resource, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { attempt } from '../../kit/requests/attempt';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewPlatform } from '../review-platforms';
import { reviewImage, reviewPlatforms } from '../review-platforms';

export interface ReviewLocationsData {
  platform: ReviewPlatform;
  dashboardId: LocationId;
}

/**
 * What the two kinds of account have in common on the screen, with the request that picks this
 * one.
 */
interface LocationChoice {
  name: string;
  address: string;
  desc: string;
  /**
   * Left empty when there is no code or page id, and then no line is drawn for it.
   */
  extra: string;
  /**
   * Holds on to the dashboard and the record as loaded, and sends nothing until it is called.
   */
  save: () => Promise<unknown>;
}

/** Asks which business of the connected Google or Facebook account the dashboard stands for. */
@Component({
  selector: 'vlm-review-locations-dialog',
  imports: [FormsModule, VlmContentSpinner, VlmLoadFailed, VlmRadioButton, dialogParts],
  template: `
    <vlm-dialog3-header header="Select Location" />
    <vlm-dialog3-body>
      <img [alt]="data.platform.name" [src]="logo" />
      @if (choices.hasValue() && choices.value().length) {
        <!-- The value is a number: an account's key has no place in the page. -->
        @for (choice of choices.value(); track $index) {
          <vlm-radio-button group="reviewLocation" [value]="$index" [(ngModel)]="selected">
            <b>{{ choice.name }}</b>
            <span>{{ choice.address }}</span>
            <span>{{ choice.desc }}</span>
            @if (choice.extra) {
              <span>{{ choice.extra }}</span>
            }
          </vlm-radio-button>
        }
      } @else if (choices.error()) {
        <vlm-load-failed (onRetry)="choices.reload()">The locations could not be loaded.</vlm-load-failed>
      } @else if (!choices.isLoading()) {
        <p>This {{ data.platform.name }} account has no business that could be chosen.</p>
      }
      <vlm-content-spinner local [show]="choices.isLoading() || saving.busy()" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      dismissiveText="Close"
      [primaryText]="choices.hasValue() && choices.value().length ? 'Select Location' : null"
      [primaryDisabled]="isSubmitted() && selected() === undefined"
      [primaryLoading]="saving.busy()"
      (onSumbit)="submit()"
    />
  `,
  styles: `
    img {
      height: 24px;
      margin-bottom: var(--space-3);
    }

    vlm-radio-button {
      display: block;
      padding-block: var(--space-2);
      border-top: 1px solid var(--line);
    }

    b,
    span {
      display: block;
    }

    span {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
})
export class ReviewLocationsDialogComponent extends DialogBase<ReviewLocationsData, true> {
  private readonly api = inject(ReviewsApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * `data` comes from the base class, whose fields are set before those of this one, so it can be
   * read here.
   */
  protected readonly logo = reviewImage(this.data.platform.logo);
  /**
   * Decides which loader runs: whatever is not Google is loaded as Facebook.
   */
  private readonly isGoogle = this.data.platform.platformId === reviewPlatforms.google.platformId;

  /**
   * Depends on no parameters, so it loads once by itself and again only through `reload`, which
   * the retry in the template calls.
   */
  protected readonly choices = resource({
    loader: async () => {
      try {
        // The `await` matters: a promise returned without it would reject outside this `try`, and
        // no notification would be shown.
        return await (this.isGoogle ? this.loadGoogle() : this.loadFacebook());
      } catch (error) {
        this.vlmNotificationService.showFailure(`Error loading ${this.data.platform.name} locations`, error);
        // Thrown on so that the resource ends in its error state, where the template offers a
        // retry. Swallowed, it would look like an account without any business.
        throw error;
      }
    },
  });
  /**
   * Undefined means that nothing is chosen. The first choice has index 0, so it must be compared
   * with undefined and not tested for being truthy.
   */
  protected readonly selected = signal<number | undefined>(undefined);
  /**
   * The button is open to a first press without a choice; from then on it is disabled until there
   * is one.
   */
  protected readonly isSubmitted = signal(false);
  protected readonly saving = attempt();

  protected async submit(): Promise<void> {
    this.isSubmitted.set(true);
    // With nothing selected the index is -1, where an array has no element, so the method ends
    // here. An index of 0 passes, since `??` replaces only null and undefined.
    const choice = this.choices.value()?.[this.selected() ?? -1];
    if (!choice) return;
    const isSaved = await this.saving.run(`Error select ${this.data.platform.name} locations`, choice.save);
    if (isSaved) this.answer(true);
  }

  private async loadGoogle(): Promise<LocationChoice[]> {
    const { dashboardId } = this.data;
    const locations = await this.api.getGoogleLocations(dashboardId);
    return locations.map((location) => ({
      ...location,
      extra: location.storeCode && `Store Code: ${location.storeCode}`,
      // Sends the location as it was loaded, without the `extra` and `save` that were added for
      // the dialog.
      save: () => this.api.selectGoogleLocation(dashboardId, location),
    }));
  }

  private async loadFacebook(): Promise<LocationChoice[]> {
    const { dashboardId } = this.data;
    const pages = await this.api.getFacebookLocations(dashboardId);
    // The spread brings the name, address and description. A page id of 42 becomes the line "Page
    // ID: 42".
    return pages.map((page) => ({
      ...page,
      extra: page.pageId && `Page ID: ${page.pageId}`,
      save: () => this.api.selectFacebookLocation(dashboardId, page),
    }));
  }
}
