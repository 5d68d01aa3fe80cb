/*
 * Shows the offered tools as a grouped list and reports the chosen one through `onAction`. The
 * fixed table `groups` gives order, icons and captions, while `offeredActions` decides from the
 * inputs which rows remain. Carrying out the action is left to the parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { VlmPopperIgnore } from '../../kit/popups/vlm-popper-ignore';
import type { ComposeConfig } from '../compose-config';
import { ComposeOptionAction, offeredActions } from './compose-option-action';

/**
 * A row of the list; `action` is what ties it to the rules in `offeredActions`.
 */
interface Option {
  action: ComposeOptionAction;
  icon: string;
  caption: string;
  hint?: string;
  /** Where videos are taken, too. */
  videoHint?: string;
}

/**
 * The order here is the order on the screen. A new tool needs a row in this table as well as a
 * condition in `offeredActions`; with just one of them it does not appear in the list.
 */
const groups: readonly (readonly Option[])[] = [
  [
    { action: ComposeOptionAction.OpenTemplate, icon: 'far fa-folder', caption: 'Templates' },
    {
      action: ComposeOptionAction.OpenAttachments,
      icon: 'fal fa-paperclip',
      caption: 'Attachments',
      hint: 'Pictures and PDF files',
      videoHint: 'Pictures, videos and PDF files',
    },
    { action: ComposeOptionAction.OpenSignature, icon: 'fal fa-signature', caption: 'Signature' },
    { action: ComposeOptionAction.OpenMergeFields, icon: 'fal fa-code', caption: 'Merge fields' },
    { action: ComposeOptionAction.OpenLink, icon: 'fal fa-link', caption: 'Link sharing' },
  ],
  [
    { action: ComposeOptionAction.RequestReview, icon: 'far fa-star', caption: 'Review request' },
    { action: ComposeOptionAction.RequestPayment, icon: 'fal fa-dollar-sign', caption: 'Payment request' },
    { action: ComposeOptionAction.RequestLocation, icon: 'fal fa-location-dot', caption: 'Location request' },
  ],
  [{ action: ComposeOptionAction.OpenSchedule, icon: 'far fa-clock', caption: 'Schedule message' }],
];

/** All that a composer offers, as a list. */
@Component({
  selector: 'vlm-options-panel',
  imports: [VlmPopperIgnore],
  templateUrl: './options-panel.html',
  styleUrl: './options-panel.scss',
})
export class OptionsPanelComponent {
  readonly isScheduled = input(false);
  readonly isAttachmentsAllowed = input(false);
  readonly isAllowVideo = input(false);
  readonly reviewsEnabled = input(false);
  readonly isFeatureAuthviaEnabled = input(false);
  readonly config = input<ComposeConfig>({});

  readonly onAction = output<{ action: ComposeOptionAction }>();

  protected readonly scheduleAction = ComposeOptionAction.OpenSchedule;
  /**
   * Recomputed when the config or one of the three feature inputs changes; the table itself is not
   * altered.
   */
  protected readonly groups = computed(() => {
    const offered = offeredActions(this.config(), {
      isAttachmentsAllowed: this.isAttachmentsAllowed(),
      reviewsEnabled: this.reviewsEnabled(),
      isFeatureAuthviaEnabled: this.isFeatureAuthviaEnabled(),
    });
    // Groups left without rows are dropped, so the template gets no empty ones. If neither
    // reviews, payments nor locations are offered, the middle group goes and at most two remain.
    return groups.map((group) => group.filter(({ action }) => offered.has(action))).filter((group) => group.length > 0);
  });

  selectOption({ action }: Option): void {
    // Passes on the action alone, in the shape that `optionsPanelAction` of the toolbar takes;
    // icon and captions stay here.
    this.onAction.emit({ action });
  }
}
