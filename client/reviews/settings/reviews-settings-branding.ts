import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { ATTACHMENTS_RESTRICTIONS } from '../../business/media/file-check';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmColorPickerPopup } from '../../kit/inputs/pickers/color/vlm-color-picker-popup';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import type { ReviewsBranding } from '../review-records';
import { ReviewLogoRestrictionService } from './review-logo-restriction-service';
import { ReviewsSettings } from './reviews-settings';

/** The look of the page behind a review link. Each part is saved by itself, as soon as it has been changed. */
@Component({
  selector: 'vlm-reviews-settings-branding',
  imports: [FormsModule, VlmColorPickerPopup, VlmImageLoaderComponent, VlmMdInput],
  template: `
    <p>
      When you send a Review Request, the link sends the recipient to a webpage to leave their review. You can customize
      this webpage with the options below.
    </p>
    <vlm-md-input
      label="Company name"
      required
      smaxlength="32"
      [supressErrors]="!isSubmitted()"
      [(ngModel)]="name"
      (focusout)="saveName()"
    />
    <div>
      <h3>Brand color:</h3>
      <vlm-color-picker-popup
        headerTitle="Brand color"
        [ngModel]="branding().reviewBrandColor || '#00596b'"
        (onApply)="settings.changeColor($event)"
        >Choose a color</vlm-color-picker-popup
      >
    </div>
    <div>
      <h3>Logo:</h3>
      <vlm-image-loader
        [singleFileMode]="true"
        [supportNative]="true"
        [useRestrictionService]="true"
        [attachments]="logo()"
        (onChanges)="saveLogo($event)"
      />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    h3 {
      margin-bottom: var(--space-2);
      font-size: var(--text-md);
    }
  `,
  providers: [{ provide: ATTACHMENTS_RESTRICTIONS, useClass: ReviewLogoRestrictionService }],
})
export class VlmReviewsSettingsBranding {
  readonly branding = input.required<ReviewsBranding>();

  protected readonly settings = inject(ReviewsSettings);
  private readonly loader = viewChild.required(VlmImageLoaderComponent);
  private readonly nameField = viewChild.required(NgModel);

  protected readonly isSubmitted = signal(false);
  protected readonly name = linkedSignal(() => this.branding().reviewCompanyName);
  protected readonly logo = computed<UploadedMedia[]>(() => {
    const { reviewCompanyLogoImg: url } = this.branding();
    return url ? [{ url }] : [];
  });

  protected saveName(): void {
    this.isSubmitted.set(true);
    if (this.nameField().valid) this.settings.changeName(this.name());
  }

  protected saveLogo({ added: [file], deleted }: AttachmentChanges): void {
    // What the loader has told is taken care of here.
    this.loader().addedAttachments = [];
    this.loader().deletedAttachments = [];
    if (deleted.length) this.settings.changeLogo('');
    else if (file) this.settings.changeLogo(file.url, file.blob);
  }
}
