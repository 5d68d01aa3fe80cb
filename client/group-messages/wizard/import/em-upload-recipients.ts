/*
 * Turns a file or a pasted text into a set of distinct, normalized numbers and passes them to the
 * confirming step by way of the request. The server reads files, while pasted text is searched in
 * the browser; from there both go through collect() and confirm(). They differ again in how they
 * report an empty result: a notification for a file, an alert under the box for a paste. Nobody
 * becomes a recipient here.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { inPortions } from '../../../core/lifecycle/in-portions';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { phoneNumbersIn } from '../../../core/text/phone-numbers-in';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmPasteBox } from '../../../kit/inputs/text/vlm-paste-box';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import { attempt } from '../../../kit/requests/attempt';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';

/** Takes telephone numbers from a file or a pasted text. */
@Component({
  selector: 'vlm-em-upload-recipients',
  imports: [VlmFileLoader, VlmPasteBox, dialogParts],
  template: `
    <vlm-dialog3-body>
      <p><b>Upload a .csv, .xlsx, or .txt file</b> containing phone numbers.</p>
      <vlm-file-loader
        [onlyOneFile]="true"
        [acceptedTypes]="types"
        [loading]="working.busy()"
        (onUpload)="onUpload($event.file)"
      />
      <vlm-paste-box
        [loading]="working.busy()"
        [isError]="cannotFindPhoneNumbers()"
        [(shown)]="pasted"
        (onPaste)="recipientPaste($event)"
      />
      @if (cannotFindPhoneNumbers()) {
        <div role="alert">
          <p>We could not find any phone numbers in this text.</p>
          <p>Please use 10-digit numbers with a space or a new line between them.</p>
        </div>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="null" secondaryText="CANCEL" (onSecondarySubmit)="cancel()" />
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-bottom: var(--space-2);
    }

    [role='alert'] {
      margin-top: var(--space-2);
      color: var(--danger);
      font-size: var(--text-sm);

      > p {
        margin: 0;
      }
    }
  `,
})
export class EmUploadRecipients {
  readonly groupMessage = input.required<GroupMessageRequest>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly types = ['csv', 'xlsx', 'txt'];
  /**
   * One attempt serves both ways in, so the file loader and the paste box show as loading
   * together, whichever of them started the work.
   */
  protected readonly working = attempt();
  protected readonly pasted = signal('');
  protected readonly cannotFindPhoneNumbers = signal(false);

  /**
   * Waiting for the server and normalizing its answer both happen inside run(), so the busy state
   * covers the two and a failure in either gets the same message.
   */
  protected async onUpload(file: File): Promise<void> {
    const numbers = await this.working.run('There was an error uploading the file.', async () =>
      this.collect(await this.groupMessagesApiService.uploadRecipients(file)),
    );
    // Without a result from run() nothing more is said here. confirm() gives false for an empty
    // set while the component lives, but true once it is destroyed, so a user who has left is not
    // told about a file without numbers.
    if (numbers && !this.confirm(numbers)) {
      this.vlmNotificationService.showError('No phone numbers found in the uploaded file.');
    }
  }

  protected async recipientPaste(text: string): Promise<void> {
    // The alert of the last paste goes first, or it would stand beside the new text while that is
    // still being read.
    this.cannotFindPhoneNumbers.set(false);
    // phoneNumbersIn is a generator: the search advances as collect() asks for the next number, so
    // a long text is searched in portions too.
    const numbers = await this.working.run('The text could not be read.', () => this.collect(phoneNumbersIn(text)));
    if (numbers && !this.confirm(numbers)) this.cannotFindPhoneNumbers.set(true);
  }

  /**
   * Work under way is not stopped. If it ends after this component is destroyed, confirm() drops
   * its numbers and does not move the wizard.
   */
  protected cancel(): void {
    this.groupMessageWizardService.notifyWizardState('action:compose');
  }

  /** Each number once, however it is written. */
  private async collect(numbers: Iterable<string>): Promise<Set<string>> {
    const distinct = new Set<string>();
    // The set compares normalized forms: "(212) 555-0123" and "+1 212.555.0123" both become
    // 2125550123 and leave one entry.
    await inPortions(numbers, (number) => distinct.add(this.domainUtilsService.normalizePhoneNumber(number)));
    return distinct;
  }

  /** False when there is nothing to confirm. */
  private confirm(numbers: Set<string>): boolean {
    // The user may have left meanwhile.
    if (!numbers.size || this.destroyRef.destroyed) return this.destroyRef.destroyed;
    // The numbers must be in the request before the wizard is told to move on, because
    // EmConfirmNumbers copies them just once, in ngOnInit.
    this.groupMessage().importedPhoneNumbers.set([...numbers]);
    this.groupMessageWizardService.notifyWizardState('action:confirm-import');
    return true;
  }
}
