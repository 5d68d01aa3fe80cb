import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { attempt } from '../../kit/requests/attempt';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { CopiedText } from '../text/copied-text';
import { SendingDashboard } from '../text/sending-dashboard';
import { SignatureChoice } from '../text/signature-choice';
import { TextFiles } from '../text/text-files';
import { ZohoApiService } from './zoho-api-service';
import type { ZohoWorkflowKey } from './zoho-dto';

export interface ZohoWorkflowKeyData {
  /** None for a new action. */
  key?: ZohoWorkflowKey;
  unlink?: (key: ZohoWorkflowKey) => Promise<boolean>;
}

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
    VlmDialog3Body,
    VlmDialog3Footer,
    VlmDialog3Header,
    VlmErrorsSlot,
    VlmImageLoaderComponent,
    VlmMdInput,
  ],
  template: `
    <vlm-dialog3-header header="Zoho CRM: Workflow Action" />
    <vlm-dialog3-body>
      @if (data.unlink) {
        <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
      }
      <vlm-md-input label="Name" required smaxlength="100" [supressErrors]="!isSubmitted()" [(ngModel)]="name">
        <ng-template vlmErrorsSlot>Required field</ng-template>
      </vlm-md-input>
      <vlm-sending-dashboard [isSubmitted]="isSubmitted()" [(locationId)]="locationId" />
      <vlm-signature-choice [(signatureId)]="signatureId" />
      <p><b>Attachments</b></p>
      <vlm-image-loader [isAllowVideo]="false" [attachments]="medias" (onChanges)="mediaChanges = $event" />
      @if (key(); as key) {
        <p><b>Primary key</b></p>
        <vlm-copied-text [text]="key.primaryKey" />
        <p><b>Secondary key</b></p>
        <vlm-copied-text [text]="key.secondaryKey" />
        <vlm-button2 class="vlm-outline" [loading]="refreshing.busy()" (onClick)="refreshKey(key)"
          >Replace the primary key</vlm-button2
        >
      } @else {
        <p>Once it is saved, you find the keys for your workflow in Zoho here.</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save"
      [primaryDisabled]="isSubmitted() && !(name().trim() && sender().isValid())"
      [primaryLoading]="saving.busy()"
      (onSumbit)="submit()"
    />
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
export class ZohoWorkflowKeyDialogComponent extends DialogBase<ZohoWorkflowKeyData, true> {
  private readonly api = inject(ZohoApiService);
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly textFiles = inject(TextFiles);

  protected readonly sender = viewChild.required(SendingDashboard);
  protected readonly key = signal(this.data.key);
  protected readonly name = signal(this.data.key?.name ?? '');
  protected readonly locationId = signal(this.data.key?.locationId);
  protected readonly signatureId = signal(this.data.key?.signatureId ?? 0);
  protected readonly medias = (this.data.key?.MMSMedias ?? []).map((media) =>
    this.attachmentsMapService.mapAttachmentToMedia(media),
  );
  protected mediaChanges: AttachmentChanges = { added: [], deleted: [] };
  protected readonly isSubmitted = signal(false);
  protected readonly saving = attempt();
  protected readonly refreshing = attempt();

  protected readonly unlink = () => this.data.unlink!(this.key()!);

  /** What has been entered stays here until it is saved. */
  protected async refreshKey({ primaryKey }: ZohoWorkflowKey): Promise<void> {
    const renewed = await this.refreshing.run('There was error generating a new key', () =>
      this.api.generateNewPrimaryKeyForWorkflow(primaryKey),
    );
    if (renewed) this.key.set(renewed);
  }

  protected async submit(): Promise<void> {
    this.isSubmitted.set(true);
    const name = this.name().trim();
    if (!name || !this.sender().isValid()) return;
    const isSaved = await this.saving.run('There was error update notifications settings', async () => {
      const files = await this.textFiles.store(this.medias, this.mediaChanges);
      // Kept, so that another try does not create a second one.
      const key = this.key() ?? (await this.api.createWorkflowKey());
      this.key.set(key);
      await this.api.updateWorkflowKey({
        ...key,
        name,
        locationId: this.locationId(),
        signatureId: this.signatureId(),
        MMSMedias: this.attachmentsMapService.mapAttachmentsToDto(files),
      });
    });
    if (isSaved) this.answer(true);
  }
}
