/*
 * Uploads a sheet, stores its outcome in the shared request and lets the user go on once consent
 * and recipients are both there. Each upload first wipes the sheet before it along with the
 * consent given for it, then fills the request anew. Errors lead to their own step even if the
 * sheet was accepted. The later steps read the request, so it is filled before a step is emitted.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { OptOutNotice } from '../../../composer/group-messages/opt-out-notice';
import { inPortions } from '../../../core/lifecycle/in-portions';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import { attempt } from '../../../kit/requests/attempt';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import type { WizardStep } from '../wizard-steps';

/** Takes the sheet whose rows are the recipients, and the user's word that these may be texted. */
@Component({
  selector: 'vlm-merge-compose-recipients',
  imports: [FormsModule, NumberPipe, OptOutNotice, PluralPipe, VlmCheckbox, VlmFileLoader, dialogParts],
  templateUrl: './merge-compose-recipients.html',
  styleUrl: './merge-compose-recipients.scss',
})
export class MergeComposeRecipients {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly groupMessageWizardService = inject(GroupMessageWizardService);

  protected readonly types = ['csv', 'xlsx'];
  protected readonly uploading = attempt();
  protected readonly hasPermission = signal(false);
  protected readonly isUnderstand = signal(false);
  protected readonly isSubmitted = signal(false);
  /**
   * The second box counts only if the request has a stop message; without one, permission alone is
   * enough.
   */
  protected readonly isAgreed = computed(
    () => this.hasPermission() && (this.isUnderstand() || !this.groupMessage().stopMessage()),
  );
  /**
   * A valid sheet can still have nobody left to text, for instance when all its numbers were
   * excluded, so the total is checked as well.
   */
  protected readonly isReady = computed(
    () => this.isAgreed() && this.groupMessage().isFileValid() && this.groupMessage().totalRecipients() > 0,
  );

  protected async onUpload(file: File): Promise<void> {
    const request = this.groupMessage();
    // Clearing comes before the wait: if the upload fails, the request is left empty instead of
    // keeping a sheet that the user meant to replace.
    this.clear();
    // Filled inside run() but put into the request after it, so a failure halfway leaves no
    // partial list there. Duplicates are kept, as this is no set.
    const numbers: string[] = [];
    const data = await this.uploading.run('A error occured during parsing uploaded file.', async () => {
      const answer = await this.groupMessagesApiService.uploadMergeData(file);
      await inPortions(answer.recipients, (each) => numbers.push(this.domainUtilsService.normalizePhoneNumber(each)));
      return answer;
    });
    if (!data) return;
    // The answer is stored even for a refused sheet, because the error step reads its lists from
    // there. Fields, id and numbers follow just for an accepted one.
    request.uploadedMergeData.set(data);
    request.isFileValid.set(data.isSuccessfull);
    if (data.isSuccessfull) {
      request.mergeFields.set(data.mergeFields);
      request.mergeId.set(data.id);
      request.importedPhoneNumbers.set(numbers);
    }
    // Last, so that the error step finds the answer and the validity already in place.
    if (data.errors.length) this.onStep.emit('errors');
  }

  protected edit(): void {
    this.groupMessageWizardService.notifyWizardState('action:edit-contacts');
  }

  protected next(): void {
    // Set before the check, so that a refused press is remembered too, until the next upload
    // clears it.
    this.isSubmitted.set(true);
    if (this.isReady()) this.onStep.emit('message');
  }

  /** What was said about the last sheet does not hold for the next one. */
  private clear(): void {
    const request = this.groupMessage();
    this.hasPermission.set(false);
    this.isUnderstand.set(false);
    this.isSubmitted.set(false);
    request.uploadedMergeData.set(undefined);
    request.isFileValid.set(false);
    request.mergeFields.set([]);
    request.mergeId.set(undefined);
    request.importedPhoneNumbers.set([]);
    // Exclusions belong to the sheet they were made for; kept, they would silently drop the same
    // numbers from the next one.
    request.excludedPhoneNumbers.set([]);
  }
}
