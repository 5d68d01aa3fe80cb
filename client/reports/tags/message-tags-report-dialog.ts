/*
 * Shows one tagged message as a record of captioned lines, built once when the dialog is created.
 */
import { Component } from '@angular/core';
import { format } from 'date-fns';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmReportRecord } from '../frame/vlm-report-record';
import type { MessageTagsReportItem } from './message-tags-report';

/** One message of the report, on narrow screens. */
@Component({
  selector: 'vlm-message-tags-report-dialog',
  imports: [VlmReportRecord],
  template: `<vlm-report-record header="Tagged Message" [lines]="lines" />`,
})
export class MessageTagsReportDialog extends DialogBase<{ message: MessageTagsReportItem }> {
  private readonly message = this.getData().message;
  /**
   * `format` writes in the browser's time zone: a Date of 02:05 UTC on 2 February 2024 reads
   * '02-01-24, 09:05 PM' at UTC−5.
   */
  protected readonly lines = [
    ['DATE', format(this.message.messageTimestamp, 'MM-dd-yy, hh:mm a')],
    ['MSG', this.message.messageText],
    ['DIRECTION', this.message.messageDirection],
    ['CUSTOMER #', this.message.customerPhoneNumber],
    ['CONTACT', this.message.contactName],
    ['RESPONSE BY', this.message.responsedByUserName],
    ['TAG', this.message.tag],
  ] as const;
}
