import { Component, signal } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmReviewsCampaign } from './campaign';

/** A campaign on a phone. */
@Component({
  selector: 'vlm-reviews-campaign-dialog',
  imports: [VlmReviewsCampaign, dialogParts],
  template: `
    <vlm-dialog3-header [header]="id() ? name() : 'New Campaign'" />
    <vlm-dialog3-body>
      <vlm-reviews-campaign
        isMobile
        [id]="id()"
        (onCancel)="answer()"
        (onCreationCampaign)="id.set($event)"
        (onLoadCampaign)="name.set($event.name)"
      />
    </vlm-dialog3-body>
  `,
})
export class ReviewsCampaignDialogDialogComponent extends DialogBase<{ id?: number }> {
  /** None until the campaign has been created. */
  protected readonly id = signal(this.data.id);
  protected readonly name = signal('');

  /** From its creation on, a campaign is saved with each change. */
  protected override holdsWork(): boolean {
    return !this.id() && super.holdsWork();
  }
}
