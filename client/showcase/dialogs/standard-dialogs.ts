import { Component, inject, signal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmConfirmDeleteDialogComponent } from '../../kit/dialogs/standard/vlm-confirm-delete-dialog';
import { VlmConfirmDeleteFullGrayDialogComponent } from '../../kit/dialogs/standard/vlm-confirm-delete-full-gray-dialog';
import { VlmConfirmDiscardDialogComponent } from '../../kit/dialogs/standard/vlm-confirm-discard-dialog';
import { VlmConfirmDiscardFullGrayDialogComponent } from '../../kit/dialogs/standard/vlm-confirm-discard-full-gray-dialog';
import { VlmConfirmHeaderlessCancelDialogComponent } from '../../kit/dialogs/standard/vlm-confirm-headerless-cancel-dialog';
import { VlmDiscard2HeaderBlueDialogComponent } from '../../kit/dialogs/standard/vlm-discard2-header-blue-dialog';
import { Sample } from '../sample';

const monday = new Date(2027, 0, 4, 9);
const friday = new Date(2027, 0, 8, 17, 30);

@Component({
  selector: 'vlm-showcase-standard-dialogs',
  imports: [Sample, VlmButton2],
  template: `
    <vlm-sample name="StandardDialogService">
      @for (opener of openers; track opener.name) {
        <vlm-button2 class="vlm-outline" (onClick)="ask(opener.open)">{{ opener.name }}</vlm-button2>
      }
    </vlm-sample>
    <vlm-sample name="Opened with ask">
      @for (dialog of dialogs; track dialog.type) {
        <vlm-button2 class="vlm-outline" (onClick)="ask(show(dialog))">{{ dialog.name }}</vlm-button2>
      }
    </vlm-sample>
    <vlm-sample name="Last answer">{{ answer() }}</vlm-sample>
  `,
})
export class StandardDialogs {
  private readonly dialogService = inject(DialogService);
  private readonly standard = inject(StandardDialogService);
  protected readonly answer = signal('none yet');

  protected readonly openers: { name: string; open: () => Promise<unknown> }[] = [
    {
      name: 'showDestructiveDialog',
      open: () =>
        this.standard.showDestructiveDialog({
          header: 'Delete Template?',
          preText: 'This template will be removed for everyone in Harbor Dental:',
          boldText: 'Recall reminder, six months',
          postText: 'Scheduled messages that use it will still be sent.',
        }),
    },
    {
      name: 'showConfirm3Dialog',
      open: () =>
        this.standard.showConfirm3Dialog({
          header: 'Archive Contact',
          preText: 'Are you sure you want to archive this contact?',
          submitText: 'Archive Contact',
        }),
    },
    {
      name: 'showConfirm3Dialog without Cancel',
      open: () =>
        this.standard.showConfirm3Dialog({
          header: 'Account Setup',
          preText: 'Your account is ready.',
          cancelText: null,
          submitText: 'Proceed to Login',
        }),
    },
    {
      name: 'showWarningChanges',
      open: () =>
        this.standard.showWarningChanges({
          text: 'You have unsaved changes.',
          hint: 'If you leave now, the changes to <b>Business Hours</b> are lost.',
          saveText: 'Save Changes',
          discardText: 'Discard Changes',
        }),
    },
    {
      name: 'dateRangeGrayDialog',
      open: () => this.standard.dateRangeGrayDialog('Set Date Range', 'Start Date', 'End Date', monday, friday),
    },
    {
      name: 'timeRangeGrayDialog',
      open: () => this.standard.timeRangeGrayDialog('Set Business Hours', 'Open', 'Close', monday, friday),
    },
    {
      name: 'mainDialog2Info',
      open: () =>
        this.standard.mainDialog2Info({
          header: 'Archive Contacts',
          content:
            'The selected contacts of <b>Harbor Dental North</b> are being archived. This may take a few minutes.',
          closeButtonText: 'Okay',
        }),
    },
    { name: 'showInfo', open: () => this.standard.showInfo('Import running', 'You will find it under Imports.') },
    {
      name: 'infoFullGrayDialog',
      open: () =>
        this.standard.infoFullGrayDialog(
          'Conversation locked',
          'Mia is answering this conversation now.',
          'Okay',
          '',
          'fas fa-lock',
        ),
    },
    {
      name: 'confirmAction',
      open: () =>
        this.standard.confirmAction(
          'Cannot be deleted',
          'This contact cannot be deleted because they have message history. You should archive the contact instead.',
          '',
          'YES, ARCHIVE',
          'No, please keep active.',
          'Dana Okafor',
        ),
    },
    {
      name: 'failHeaderlessBack',
      open: () =>
        this.standard.failHeaderlessBack(
          'Verification Failed',
          'Well, dang.',
          'Along the way, something didn’t get connected right.',
          'Try checking your siteID and entering it again.',
          'LET’S TRY AGAIN!',
          'Still having problems?',
          'Send us a text',
          'fas fa-plug-circle-xmark',
        ),
    },
    {
      name: 'showSuccessHeaderlessBack',
      open: () =>
        this.standard.showSuccessHeaderlessBack(
          'You are all set',
          'Your account is connected.',
          'vlm-assets/images/velmora-mark.svg',
          'Close window',
        ),
    },
  ];

  protected readonly dialogs = [
    {
      name: 'vlm-confirm-headerless-cancel-dialog',
      type: VlmConfirmHeaderlessCancelDialogComponent,
      data: {
        header: 'Cancel this campaign?',
        hint1: '1,204 contacts have not been texted yet.',
        subhint1: 'They stay in the group.',
        hint2: 'A cancelled campaign cannot be started again.',
      },
    },
    {
      name: 'vlm-confirm-delete-dialog',
      type: VlmConfirmDeleteDialogComponent,
      data: {
        header: 'Delete Keyword',
        itemText: 'It stops answering at once.&br;Delete it?',
        item: 'IT',
        name: 'RECALL',
      },
    },
    {
      name: 'vlm-confirm-delete-full-gray-dialog',
      type: VlmConfirmDeleteFullGrayDialogComponent,
      data: { header: 'Delete Group', name: 'Recall list, Mondays', name2: '214 contacts' },
    },
    {
      name: 'vlm-confirm-discard-full-gray-dialog',
      type: VlmConfirmDiscardFullGrayDialogComponent,
      data: { header: 'Discard Draft', text: 'Do you want to discard this draft?', discardText: 'YES, DISCARD' },
    },
    {
      name: 'vlm-confirm-discard-dialog',
      type: VlmConfirmDiscardDialogComponent,
      data: {
        header: 'Discard Changes',
        text: 'Your changes to this contact are lost:',
        name: 'Dana Okafor',
        discardText: 'Discard',
        backText: 'Go back',
      },
    },
    {
      name: 'vlm-discard-2header-blue-dialog',
      type: VlmDiscard2HeaderBlueDialogComponent,
      data: {
        header1: 'Leave the wizard?',
        header2: 'Nothing has been sent.',
        text1: 'Your recipients are kept.&br;Your message is not.',
        text2: 'You can start again at any time.',
        discardText: 'Leave',
        backText: 'Stay here',
      },
    },
  ];

  protected show({ type, data }: StandardDialogs['dialogs'][number]): () => Promise<unknown> {
    return () => this.dialogService.ask<unknown, unknown>(type, data);
  }

  protected async ask(open: () => Promise<unknown>): Promise<void> {
    this.answer.set(JSON.stringify(await open()) ?? 'no value');
  }
}
