/*
 * Lists the connected platforms of a dashboard with their state and the actions that fit it. The
 * rows are computed from the list that the parent passes in, each joined with what the client
 * knows of its platform. A lost authorisation comes before everything else: such a row offers to
 * reconnect, while the others offer to choose a location. Connecting and deleting are left to the
 * parent through outputs. Choosing a location is done here in a dialog, after which a shared
 * subject tells that the settings are to be loaded again.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { WholeList } from '../../kit/lists/whole-list';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import type { ReviewPlatform } from '../review-platforms';
import { findPlatform, reviewImage, reviewPlatforms } from '../review-platforms';
import type { ReviewPlatformSetting } from '../review-records';
import { ReviewsService } from '../reviews-service';
import { ReviewLocationsDialogComponent } from './review-locations-dialog';

/** The platforms that a dashboard is connected to, and which business it stands for on each. */
@Component({
  selector: 'vlm-reviews-connected-platforms',
  imports: [LocalDatePipe, VlmButton2, VlmListTable],
  template: `
    <table class="vlm-captioned" [vlmListTable]="list()">
      <thead>
        <tr>
          <th>NAME</th>
          <th>CONNECTED ON</th>
          <th>STATE</th>
          <td></td>
        </tr>
      </thead>
      <tbody>
        @for (row of rows(); track row.platformId) {
          <tr>
            <td data-caption="NAME">
              <span class="platforms__name"><img alt="" [src]="row.icon" />{{ row.name }}</span>
            </td>
            <td data-caption="CONNECTED ON">
              {{ row.isConnected ? (row.connectedOn | vlmLocalDate: 'MM–dd–yy') : 'Not connected' }}
            </td>
            <td data-caption="STATE">
              <div>
                @if (row.unauthorizedDateTime) {
                  <b class="platforms__lost">Authorization lost</b>
                } @else if (row.isLocationSelected) {
                  <b>Connected</b>
                  @for (line of row.place; track $index) {
                    <small>{{ line }}</small>
                  }
                } @else {
                  <b class="platforms__open">No location selected</b>
                }
              </div>
            </td>
            <td data-caption="">
              <div class="platforms__actions">
                @if (row.unauthorizedDateTime) {
                  <vlm-button2 class="vlm-outline" (onClick)="onConnect.emit(row.platform)"
                    >Reconnect<span class="vlm-visually-hidden"> {{ row.name }}</span></vlm-button2
                  >
                } @else {
                  <vlm-button2 class="vlm-outline" (onClick)="selectLocation(row.platform)"
                    >{{ row.isLocationSelected ? 'Change Location' : 'Select Location'
                    }}<span class="vlm-visually-hidden"> on {{ row.name }}</span></vlm-button2
                  >
                }
                <button
                  type="button"
                  class="vlm-row-tool"
                  [title]="'Delete ' + row.name"
                  (click)="onDelete.emit(row.platform)"
                >
                  <i class="far fa-trash-can" aria-hidden="true"></i>
                </button>
              </div>
            </td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    .platforms__name,
    .platforms__actions {
      display: flex;
      align-items: center;
      gap: var(--space-3);
    }

    .platforms__actions {
      justify-content: end;
    }

    img {
      width: 20px;
      height: 20px;
    }

    small {
      display: block;
      color: var(--text-muted);
    }

    .platforms__lost {
      color: var(--danger);
    }

    .platforms__open {
      color: var(--warning);
    }
  `,
})
export class VlmReviewsConnectedPlatforms {
  /**
   * The list object itself and not its rows, because the table directive takes it whole. The rows
   * are read from it inside `rows`, which keeps them current.
   */
  readonly list = input.required<WholeList<ReviewPlatformSetting>>();
  readonly dashboardId = input.required<LocationId>();
  /**
   * Emitted only from rows whose authorisation is lost.
   */
  readonly onConnect = output<ReviewPlatform>();
  /**
   * Emitted at the click, with no question asked here and the row left in place.
   */
  readonly onDelete = output<ReviewPlatform>();

  private readonly dialogService = inject(DialogService);
  private readonly reviewsService = inject(ReviewsService);
  /** One of a kind that this client does not know cannot be worked with. */
  protected readonly rows = computed(() =>
    this.list()
      .rows()
      .flatMap((row) => {
        const platform = findPlatform(row.platformId);
        // `flatMap` drops the row for an empty array. Below this line the platform is defined, so
        // its name and icon are read without a guard.
        if (!platform) return [];
        const { profileName, address, desc, storeCode } = row;
        // Compares the objects themselves, so `findPlatform` has to hand out the very records of
        // `reviewPlatforms`. On other platforms, or without a code, the result is falsy and falls
        // out in the next step.
        const store = platform === reviewPlatforms.google && storeCode && `Store Code: ${storeCode}`;
        // Only the lines that have text are kept. A profile "Cafe" without address or description
        // but with the store code 12 gives "Cafe" and "Store Code: 12".
        const place = [profileName, address, desc, store].filter(Boolean);
        // The row is spread first, so that the client's own name for the platform wins over one in
        // the row.
        return [{ ...row, platform, name: platform.name, icon: reviewImage(platform.icon), place }];
      }),
  );

  protected async selectLocation(platform: ReviewPlatform): Promise<void> {
    // Waits until the dialog is done, so that a location saved in it is in the settings when they
    // are asked for.
    await this.dialogService.ask(ReviewLocationsDialogComponent, { platform, dashboardId: this.dashboardId() });
    // The dialog's answer is not looked at, so this goes out after a mere close as well.
    this.reviewsService.reloadPlatformsSettings$.next();
  }
}
