/*
 * Edits a notification's text in a dialog and hands it to the save callback that came with the
 * dialog's data. The controls report to one method, which puts a changed copy into a signal, and
 * they are drawn from that signal again. On save the copy is compared with the text as it was
 * opened. The dialog answers true after a successful save or after unlinking.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { FieldText } from './field-text';
import { SendingDashboard } from './sending-dashboard';

/** What customers are texted when something happens in the other system. */
export interface NotificationText {
  locationId?: LocationId | null;
  message?: string | null;
  /**
   * Counts as an attachment too when the hint under the message is worked out.
   */
  hasFile?: boolean;
  hasLink?: boolean;
}

/**
 * The text, its save and the unlinking come from the base; what is added here is the wording and
 * the choice of fields and check boxes.
 */
export interface NotificationData extends EditedText<NotificationText> {
  title: string;
  fields: readonly MergeTag[];
  /** What the empty message asks for, where that is not the usual. */
  placeholder?: string;
  /** The check boxes for what goes along. */
  options?: readonly { caption: string; field: 'hasFile' | 'hasLink' }[];
  /** The headline of the toast when it can't be saved. */
  failure: string;
}

/** Sets such a text up; answers true when something has changed. */
@Component({
  selector: 'vlm-notification-dialog',
  imports: [FieldText, FormsModule, SendingDashboard, UnlinkBadge, VlmCheckbox, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <form #form="ngForm" (ngSubmit)="form.valid && submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-sending-dashboard [locationId]="text().locationId" (locationIdChange)="change('locationId', $event)" />
        <vlm-field-text
          [fields]="data.fields"
          [placeholder]="data.placeholder"
          [hasAttachments]="!!text().hasFile"
          [message]="text().message ?? ''"
          (messageChange)="change('message', $event)"
        />
        @for (option of data.options; track option) {
          <vlm-checkbox
            [name]="option.field"
            [caption]="option.caption"
            [ngModel]="!!text()[option.field]"
            (ngModelChange)="change(option.field, $event)"
          />
        }
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="saving.busy()"
      />
    </form>
  `,
  styles: `
    vlm-field-text {
      margin: var(--space-4) 0;
    }
  `,
})
export class NotificationDialogComponent extends DialogBase<NotificationData, true> {
  /**
   * Starts as the very object in the data, which therefore must not be changed in place.
   */
  protected readonly text = signal(this.data.text);
  protected readonly saving = attempt();

  protected change(field: keyof NotificationText, value: NotificationText[typeof field]): void {
    // The spread makes a new object. Writing into the old one would change data.text as well, and
    // submit would then find no difference between the two.
    this.text.update((text) => ({ ...text, [field]: value }));
  }

  protected async submit(): Promise<void> {
    // If the text was opened with message 'Hi' and hasLink false, and the box was then ticked, the
    // two objects differ in hasLink alone.
    const changes = changesOf(this.data.text, this.text());
    // The callback gets the whole text beside the changes. Unless the attempt succeeds, no answer
    // is given, so the entries stay in the dialog for another try.
    if (await this.saving.run(this.data.failure, () => this.data.save(this.text(), changes))) this.answer(true);
  }
}
