/*
 * Lets the user edit a stored notification's text, signature and delay, and saves what differs
 * from the stored version. The inputs are signals filled from `data.text`, and a snapshot of them
 * is kept when the dialog is built. Submitting takes a second snapshot, compares the two and hands
 * both the whole and the differences to `data.save`. Media files are not in the snapshots; they go
 * through `TextFiles`, which the component provides for itself.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { DelayChoice } from '../text/delay-choice';
import { SignatureChoice } from '../text/signature-choice';
import type { IntegrationText } from '../text/text-fields';
import { TextFields } from '../text/text-fields';
import { TextFiles } from '../text/text-files';
import type { MailchimpTriggerDto } from './mailchimp-dto';

/** Writes the text to new subscribers of an email list; answers true when something has changed. */
@Component({
  selector: 'vlm-mailchimp-trigger-dialog',
  imports: [DelayChoice, FormsModule, SignatureChoice, TextFields, UnlinkBadge, dialogParts],
  template: `
    <vlm-dialog3-header header="Mailchimp: New Subscriber Notification" />
    <form #ngForm="ngForm" (ngSubmit)="ngForm.valid && submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-integration-text [fields]="fields" [(text)]="text" />
        <vlm-signature-choice [stored]="data.text" [(signatureId)]="signatureId" />
        <p><b>How long after somebody joins the list should we send it?</b></p>
        <vlm-delay-choice [maxHours]="72" [(delay)]="delay" />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="ngForm.submitted && ngForm.invalid"
        [primaryLoading]="saving.busy()"
      />
    </form>
  `,
  styles: `
    p {
      margin-top: var(--space-4);
    }
  `,
  providers: [TextFiles],
})
export class MailchimpTriggerDialogComponent extends DialogBase<EditedText<MailchimpTriggerDto>, true> {
  private readonly textFiles = inject(TextFiles);

  protected readonly form = viewChild.required(TextFields);
  protected readonly fields = [
    { text: 'First Name', value: '[FIRST NAME]' },
    { text: 'Last Name', value: '[LAST NAME]' },
    { text: 'Full Name', value: '[FULL NAME]' },
  ];
  protected readonly text = signal<IntegrationText>({
    locationId: this.data.text.locationId,
    message: this.data.text.messageText ?? '',
    medias: this.textFiles.mediasOf(this.data.text),
  });
  /**
   * Makes a whole number of zero or more out of whatever is stored: 12.7 becomes 12, -5 becomes 0,
   * and a missing or unreadable delay becomes 0 because `NaN || 0` is 0.
   */
  protected readonly delay = signal(Math.max(0, Math.floor(Number(this.data.text.delay) || 0)));
  protected readonly signatureId = signal(this.data.text.signatureId ?? 0);
  /**
   * Has to stay below the signals that `shown()` reads, since fields are initialised from top to
   * bottom. It is taken after the defaults are filled in, so a missing message that became '' is
   * the same in both snapshots.
   */
  private readonly opened = this.shown();
  protected readonly saving = attempt();

  protected async submit(): Promise<void> {
    // Taken before anything is awaited, so that what is typed during the save does not get mixed
    // into it.
    const shown = this.shown();
    const isSaved = await this.saving.run('There was error update notifications settings', () =>
      this.data.save(shown, changesOf(this.opened, shown), (latest, save) =>
        this.textFiles.save(latest, this.form().changes(), save),
      ),
    );
    // Without a successful save the dialog gives no answer, and the input stays for another try.
    if (isSaved) this.answer(true);
  }

  /**
   * Renames `message` to `messageText`, the name under which the text is stored, and leaves the
   * medias out.
   */
  private shown() {
    const { locationId, message: messageText } = this.text();
    return { locationId, messageText, signatureId: this.signatureId(), delay: this.delay() };
  }
}
