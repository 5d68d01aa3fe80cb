import { Component, computed, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { attempt } from '../../kit/requests/attempt';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { FieldText } from './field-text';
import { SendingDashboard } from './sending-dashboard';

/** What customers are texted when something happens in the other system. */
export interface NotificationSettings {
  locationId: number;
  message: string;
  /** The boxes that the dialog offers, in their order. */
  options: boolean[];
}

export interface NotificationData {
  title: string;
  fields: readonly MergeTag[];
  locationId?: number | null;
  message?: string | null;
  /** Check boxes; the first says whether a file goes along. */
  options?: readonly { caption: string; isSet: boolean }[];
  /** The headline of the toast when it can't be saved. */
  failure: string;
  save: (settings: NotificationSettings) => Promise<unknown>;
  unlink?: () => Promise<boolean>;
}

/** Sets such a text up; answers true when something has changed. */
@Component({
  selector: 'vlm-notification-dialog',
  imports: [
    FieldText,
    FormsModule,
    SendingDashboard,
    UnlinkBadge,
    VlmCheckbox,
    VlmDialog3Body,
    VlmDialog3Footer,
    VlmDialog3Header,
  ],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <vlm-dialog3-body>
      @if (data.unlink; as unlink) {
        <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
      }
      <vlm-sending-dashboard [isSubmitted]="isSubmitted()" [(locationId)]="locationId" />
      <vlm-field-text
        [fields]="data.fields"
        [hasAttachments]="!!options()[0]"
        [isSubmitted]="isSubmitted()"
        [(message)]="message"
      />
      @for (option of data.options; track option) {
        <vlm-checkbox
          [caption]="option.caption"
          [ngModel]="options()[$index]"
          (ngModelChange)="setOption($index, $event)"
        />
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save"
      [primaryDisabled]="isSubmitted() && !isValid()"
      [primaryLoading]="saving.busy()"
      (onSumbit)="submit()"
    />
  `,
  styles: `
    vlm-field-text {
      margin: var(--space-4) 0;
    }
  `,
})
export class NotificationDialogComponent extends DialogBase<NotificationData, true> {
  private readonly sender = viewChild.required(SendingDashboard);
  protected readonly locationId = signal(this.data.locationId);
  protected readonly message = signal(this.data.message ?? '');
  protected readonly options = signal((this.data.options ?? []).map(({ isSet }) => isSet));
  protected readonly isSubmitted = signal(false);
  protected readonly isValid = computed(() => this.sender().isValid() && Boolean(this.message().trim()));
  protected readonly saving = attempt();

  protected setOption(index: number, isSet: boolean): void {
    this.options.update((options) => options.with(index, isSet));
  }

  protected async submit(): Promise<void> {
    this.isSubmitted.set(true);
    const locationId = this.locationId();
    if (!locationId || !this.isValid()) return;
    const settings = { locationId, message: this.message(), options: this.options() };
    if (await this.saving.run(this.data.failure, () => this.data.save(settings))) this.answer(true);
  }
}
