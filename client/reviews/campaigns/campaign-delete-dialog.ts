/*
 * Asks the server what uses the campaign and lets the answer shape the dialog. If something does,
 * it lists the users with links to where they are edited and offers only Close; if nothing does,
 * it shows the caller's paragraphs and a button to confirm. While the check is running or has
 * failed there is only Close as well, so confirming needs a check that succeeded. The dialog
 * answers true on confirmation.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { ReviewsApiService } from '../api/reviews-api-service';

/**
 * The wording comes from the caller, while isDelete picks the destructive footer and the verb used
 * when the campaign cannot go.
 */
export interface CampaignDeleteData {
  id: number;
  name: string;
  /** Else it is archived. */
  isDelete: boolean;
  /**
   * Gives way to a “Cannot …” header once a use is found.
   */
  header: string;
  paragraphs: readonly string[];
  removeText: string;
}

/** Asks whether a campaign may go, unless something still uses it. */
@Component({
  selector: 'vlm-reviews-campaign-delete-dialog',
  imports: [VlmContentSpinner, VlmLoadFailed, dialogParts],
  template: `
    <vlm-dialog3-header
      [header]="isUsed() ? 'Cannot ' + (data.isDelete ? 'Delete' : 'Archive') + ' Review Campaign' : data.header"
    />
    <vlm-dialog3-body>
      @if (usage.error()) {
        <vlm-load-failed (onRetry)="usage.reload()">It could not be checked what uses this campaign.</vlm-load-failed>
      } @else if (isUsed()) {
        <p>
          Heads up, the following [Keywords, Templates and Autoresponses] use this Review Campaign and therefore can’t
          be {{ data.isDelete ? 'delete' : 'archive' }} yet. Please edit them and try again.
        </p>
        @for (list of uses(); track list.link) {
          <h3>
            <button type="button" class="vlm-link" (click)="open(list.navigate)">{{ list.link }}</button>
          </h3>
          <ul>
            @for (item of list.items; track $index) {
              <li>{{ item.name }}</li>
            }
          </ul>
        }
      } @else {
        @for (paragraph of data.paragraphs; track $index) {
          <p>{{ paragraph }}</p>
        }
        <p>
          <b>{{ data.name }}</b>
        </p>
      }
      <vlm-content-spinner local [show]="usage.isLoading()" />
    </vlm-dialog3-body>
    @if (!usage.hasValue() || isUsed()) {
      <vlm-dialog3-destructive-footer dismissiveText="Close" />
    } @else if (data.isDelete) {
      <vlm-dialog3-destructive-footer [destructiveText]="data.removeText" (onSumbit)="answer(true)" />
    } @else {
      <vlm-dialog3-footer [primaryText]="data.removeText" (onSumbit)="answer(true)" />
    }
  `,
  styles: `
    p,
    li {
      overflow-wrap: anywhere;
    }

    p + p,
    h3 {
      margin-top: var(--space-3);
    }

    ul {
      margin: 0;
      padding-left: var(--space-5);
    }
  `,
})
export class ReviewsCampaignDeleteDialogComponent extends DialogBase<CampaignDeleteData, true> {
  private readonly api = inject(ReviewsApiService);
  private readonly navigation = inject(NavigationService);
  /**
   * It has no params, so it loads once for the dialog and again only when the failure notice asks
   * for a retry.
   */
  protected readonly usage = resource({ loader: () => this.api.getCampaignUsage(this.data.id) });
  /**
   * Without a value the lists are empty and isUsed is false, which looks the same as an unused
   * campaign. That is why the footer tests usage.hasValue() as well before it offers to confirm.
   */
  protected readonly uses = computed(() => {
    const { keywords, templates, autoresponders } = this.usage.hasValue()
      ? this.usage.value()
      : { keywords: [], templates: [], autoresponders: [] };
    // Taken off the service without binding, so these functions must work without it as this.
    const { navigateToKeywords, navigateToTemplates, navigateToAutoresponder } = this.navigation;
    // Kinds without entries are dropped. With two keywords and nothing else, only “Edit Keywords”
    // remains, and that one entry is enough to make isUsed true.
    return [
      { link: 'Edit Keywords', items: keywords, navigate: navigateToKeywords },
      { link: 'Edit Templates', items: templates, navigate: navigateToTemplates },
      { link: 'Edit Autoresponder', items: autoresponders, navigate: navigateToAutoresponder },
    ].filter(({ items }) => items.length);
  });
  protected readonly isUsed = computed(() => this.uses().length > 0);

  /**
   * Answers with no value before it navigates, so the caller cannot take following a link for a
   * confirmation.
   */
  protected open(navigate: () => void): void {
    this.answer();
    navigate();
  }
}
