/*
 * Edits a workflow action's name, sending dashboard, signature and attachments, and shows its two
 * keys. The entries are signals filled from the stored action; saving passes on the present values
 * together with their changes since the dialog was opened. Replacing the primary key reaches the
 * server at once and does not wait for Save, so Cancel does not undo it. The secondary key is what
 * the dialog uses to find the action again after such a change.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { madeOnce } from '../../core/api/made-once';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { CopiedText } from '../text/copied-text';
import { SendingDashboard } from '../text/sending-dashboard';
import { SignatureChoice } from '../text/signature-choice';
import { TextFiles } from '../text/text-files';
import { ZohoApiService } from './zoho-api-service';
import type { ZohoWorkflowKey } from './zoho-dto';

/** Sets a workflow action up; answers true when something has changed. */
@Component({
  selector: 'vlm-zoho-workflow-key-dialog',
  imports: [
    CopiedText,
    FormsModule,
    SendingDashboard,
    SignatureChoice,
    UnlinkBadge,
    VlmButton2,
    VlmImageLoaderComponent,
    VlmLoadFailed,
    VlmMdInput,
    dialogParts,
  ],
  template: `
    <vlm-dialog3-header header="Zoho CRM: Workflow Action" />
    <form #form="ngForm" (ngSubmit)="form.valid && submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-md-input name="name" label="Name" required smaxlength="100" [(ngModel)]="name" />
        <vlm-sending-dashboard [(locationId)]="locationId" />
        <vlm-signature-choice [stored]="data.text" [(signatureId)]="signatureId" />
        <p><b>Attachments</b></p>
        <vlm-image-loader [isAllowVideo]="false" [attachments]="medias" (onChanges)="mediaChanges = $event" />
        @if (data.text.secondaryKey; as secondaryKey) {
          <p><b>Primary key</b></p>
          @if (isKeyKnown()) {
            <vlm-copied-text [text]="primaryKey()" />
          } @else {
            <vlm-load-failed (onRetry)="readKey()">The key could not be loaded.</vlm-load-failed>
          }
          <p><b>Secondary key</b></p>
          <vlm-copied-text [text]="secondaryKey" />
          <vlm-button2 class="vlm-outline" [loading]="refreshing.busy()" (onClick)="refreshKey()"
            >Replace the primary key</vlm-button2
          >
        } @else {
          <p>Once it is saved, you find the keys for your workflow in Zoho here.</p>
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
    p {
      margin: var(--space-4) 0 var(--space-2);
    }

    vlm-button2 {
      margin-top: var(--space-4);
    }
  `,
  providers: [TextFiles],
})
export class ZohoWorkflowKeyDialogComponent extends DialogBase<EditedText<ZohoWorkflowKey>, true> {
  private readonly api = inject(ZohoApiService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly textFiles = inject(TextFiles);

  /**
   * Empty for an action without keys; the template shows the keys only if there is a secondary
   * one.
   */
  protected readonly primaryKey = signal(this.data.text.primaryKey ?? '');
  /** Not while it may have been replaced without an answer: the old one would be copied, and no longer works. */
  protected readonly isKeyKnown = signal(true);
  protected readonly name = signal(this.data.text.name ?? '');
  protected readonly locationId = signal(this.data.text.locationId);
  /**
   * An action without a signature starts with 0.
   */
  protected readonly signatureId = signal(this.data.text.signatureId ?? 0);
  protected readonly medias = this.textFiles.mediasOf(this.data.text);
  /**
   * Replaced as a whole by each change in the image loader, and left empty if the attachments are
   * not touched.
   */
  protected mediaChanges: AttachmentChanges = { added: [], deleted: [] };
  /**
   * Calls shown() during initialization, so it must stay below the name, locationId and
   * signatureId that it reads. Its name is trimmed like the later one: a stored 'Call ' gives
   * 'Call' both times and does not count as a change.
   */
  private readonly opened = this.shown();
  protected readonly saving = attempt();
  protected readonly refreshing = attempt();
  private readonly makeKey = madeOnce();

  /** What has been entered stays here until it is saved. */
  protected async refreshKey(): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Replace Primary Key?',
      preText: 'Workflows in Zoho that use the present one will stop texting at once, until they get the new one.',
      destructiveText: 'Replace',
    });
    if (!isConfirmed) return;
    // Held fast for the request and the comparison, since showKey changes the signal afterwards.
    const before = this.primaryKey();
    // Tells whether the key was replaced although no answer came. If `before` is 'A' and the
    // server still holds 'A', nothing has happened and it gives undefined; if the server holds
    // 'B', that action is the result.
    const find = async () => {
      const stored = await this.find();
      return stored?.primaryKey === before ? undefined : stored;
    };
    const renewed = await this.refreshing.run('There was error generating a new key', () =>
      this.makeKey(() => this.api.generateNewPrimaryKeyForWorkflow(before), find),
    );
    // A failure leaves open which key is valid now, so the server is asked rather than the old key
    // left on show.
    if (renewed) this.showKey(renewed);
    else await this.readKey();
  }

  /**
   * A failed request and an action that is not found both end as undefined, so the template offers
   * a retry instead of a key.
   */
  protected async readKey(): Promise<void> {
    this.showKey(await this.find().catch(() => undefined));
  }

  protected async submit(): Promise<void> {
    // Taken once, so that the values and their changes agree even if the user types on during the
    // save.
    const shown = this.shown();
    // The save receives the values, the changes and a callback. The callback hands the latest
    // action to textFiles along with the attachment changes, which are read only when it runs.
    const isSaved = await this.saving.run('There was error update notifications settings', () =>
      this.data.save(shown, changesOf(this.opened, shown), (latest, save) =>
        this.textFiles.save(latest, this.mediaChanges, save),
      ),
    );
    if (isSaved) this.answer(true);
  }

  /**
   * Without a key the old one stays in the signal but is hidden by isKeyKnown, so nobody copies
   * it.
   */
  private showKey(key: ZohoWorkflowKey | undefined): void {
    this.isKeyKnown.set(!!key);
    if (key) this.primaryKey.set(key.primaryKey);
  }

  /**
   * Goes by the secondary key, because the primary one may just have changed. No integration, no
   * keys or no match give undefined; a failed request is thrown to the caller.
   */
  private async find(): Promise<ZohoWorkflowKey | undefined> {
    const integration = await this.api.getIntegration();
    return integration?.keys?.find(({ secondaryKey }) => secondaryKey === this.data.text.secondaryKey);
  }

  /**
   * Serves both the snapshot at opening and the values at saving, so the two have the same fields
   * and can be compared.
   */
  private shown() {
    return { name: this.name().trim(), locationId: this.locationId(), signatureId: this.signatureId() };
  }
}
