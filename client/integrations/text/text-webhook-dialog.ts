/*
 * Edits the name, dashboard, message and attachments of a webhook text and saves them together.
 * Name and text are signals here, while the changes to the files stay in the child and are read
 * from it on save. The save callback of the data receives a function beside the text, through
 * which the files are stored around the writing of the record. The dialog provides its own
 * TextFiles, so uploads are remembered from one try to the next.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { CopiedText } from './copied-text';
import type { IntegrationText } from './text-fields';
import { TextFields } from './text-fields';
import { TextFiles } from './text-files';
import type { TextWebhookDto } from './text-webhook-dto';

export interface TextWebhookData extends EditedText<TextWebhookDto> {
  title: string;
  fields: readonly MergeTag[];
  /** Where the address has to be entered. */
  place: string;
}

/** Writes such a text; answers true when something has changed. */
@Component({
  selector: 'vlm-text-webhook-dialog',
  imports: [CopiedText, FormsModule, TextFields, UnlinkBadge, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <form #ngForm="ngForm" (ngSubmit)="ngForm.valid && submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-md-input name="name" label="Name" required smaxlength="100" [(ngModel)]="name" />
        <vlm-integration-text [fields]="data.fields" [(text)]="text" />
        @if (data.text.url; as url) {
          <p>Use this URL in {{ data.place }}:</p>
          <vlm-copied-text [text]="url" />
        } @else {
          <p>Once it is saved, you find its URL for {{ data.place }} here.</p>
        }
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
      color: var(--text-muted);
    }
  `,
  providers: [TextFiles],
})
export class TextWebhookDialogComponent extends DialogBase<TextWebhookData, true> {
  private readonly textFiles = inject(TextFiles);
  /**
   * Can be required because the child stands outside any condition in the template; it is there
   * once the dialog is drawn.
   */
  protected readonly form = viewChild.required(TextFields);
  protected readonly name = signal(this.data.text.name ?? '');
  /**
   * Has to come after textFiles, which it uses, as class fields are set in order.
   */
  protected readonly text = signal<IntegrationText>({
    locationId: this.data.text.locationId,
    message: this.data.text.message ?? '',
    medias: this.textFiles.mediasOf(this.data.text),
  });
  /**
   * Taken once name and text are set, since shown() reads both. It passes through the same tidying
   * as the later state, so a stored 'Sales ' is 'Sales' in both and doesn't count as a change.
   */
  private readonly opened = this.shown();
  protected readonly saving = attempt();

  protected async submit(): Promise<void> {
    // Read once, so that the text and the changes handed over belong to the same moment.
    const shown = this.shown();
    const isSaved = await this.saving.run('There was error update notifications settings', () =>
      this.data.save(shown, changesOf(this.opened, shown), (latest, save) =>
        this.textFiles.save(latest, this.form().changes(), save),
      ),
    );
    // After a failure the dialog stays as it is, and files that were already uploaded are not sent
    // again at the next try.
    if (isSaved) this.answer(true);
  }

  private shown() {
    // The medias are left out because the files take their own way through textFiles.save.
    const { locationId, message } = this.text();
    return { name: this.name().trim(), locationId, message };
  }
}
