/*
 * Shows one chat message as a record of captioned lines. The fields build on each other in the
 * order they stand: the message is taken from the dialog's data, then the sender, then the lines.
 */
import { Component, inject } from '@angular/core';
import { format } from 'date-fns';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmReportRecord } from '../frame/vlm-report-record';
import type { SmsChatReportItem } from './sms-chat-report';

/** One message of the report, on narrow screens. */
@Component({
  selector: 'vlm-sms-chat-message-report-dialog',
  imports: [VlmReportRecord],
  template: `<vlm-report-record header="SMS Chat" [lines]="lines" />`,
})
export class SmsChatMessageReportDialog extends DialogBase<{ message: SmsChatReportItem }> {
  private readonly message = this.getData().message;
  /**
   * An unknown name arrives as '', and `filter(Boolean)` below drops it, so the phone number
   * doesn't follow an empty line.
   */
  private readonly sender = [this.message.fromName, inject(TelPipe).transform(this.message.fromPhone)];
  protected readonly lines = [
    ['DATE', format(this.message.messageTimestamp, 'MM-dd-yy, hh:mm a')],
    ['FROM', this.sender.filter(Boolean).join('\n')],
    ['MSG', this.message.message],
    ['URL', this.message.pageUrl],
    ['ROUTED TO', this.message.toDashboard],
    ['1ST MSG', this.message.isFirstMessage ? 'Yes' : 'No'],
  ] as const;
}
