/*
 * Joins a list of sheet columns with a thread composer. The list reads the composer's current text
 * to find columns that have gone, and the composer gets a function that estimates the number of
 * texts. The isMerge input adds the heading and the footnote and sets the composer's external
 * mode.
 */
import { afterRenderEffect, booleanAttribute, Component, input, viewChild } from '@angular/core';
import type { MergeDataField } from '../../business/group-messages/group-message-records';
import { ThreadComposeComponent } from '../box/thread-compose';
import type { ComposeConfig } from '../compose-config';
import { mergeDataEstimate } from './merge-data-estimate';
import { MergeDataFields } from './merge-data-fields';

/** Writes a text to many. With merge data it can say something else to each of them. */
@Component({
  selector: 'vlm-merge-data-composer',
  imports: [MergeDataFields, ThreadComposeComponent],
  template: `
    @if (isMerge()) {
      <h3>Merge Fields <small>– Click a field to insert it into your message.</small></h3>
    }
    <vlm-merge-data-fields [fields]="fields()" [text]="composer().MessageToSend" />
    <h3>Message</h3>
    <vlm-thread-compose3
      [config]="config()"
      [externalMode]="isMerge()"
      [inDialog]="true"
      [isAllowVideo]="isAllowVideo()"
      [messageHint]="messageHint"
    />
    @if (isMerge()) {
      <p>
        *This is based off the average character count in each merge field; number of texts is approximate, and long
        words may trigger additional texts to be sent.
      </p>
    }
  `,
  styleUrl: './merge-data-composer.scss',
})
export class MergeDataComposer {
  readonly config = input.required<ComposeConfig>();
  readonly fields = input.required<readonly MergeDataField[]>();
  readonly isMerge = input(false);
  readonly isAllowVideo = input(false, { transform: booleanAttribute });

  readonly composer = viewChild.required(ThreadComposeComponent);
  private readonly mergeDataFields = viewChild.required(MergeDataFields);
  /**
   * Takes the signals themselves, because the view child has no value yet at this point; the
   * returned function reads them when it is called.
   */
  protected readonly messageHint = mergeDataEstimate(this.composer, this.fields);

  constructor() {
    afterRenderEffect(() => {
      // Read only to be tracked: other columns can change the average lengths, so a recount is due
      // even if the text stays the same.
      this.fields();
      this.composer().recount();
    });
  }

  /** The composer's verdict, which also shows what is wrong. The text may use no column that has gone. */
  validate(): boolean {
    // The composer goes first, so it can show its errors. If it is content but one used column is
    // lost, the result is still false.
    return this.composer().validate() && !this.mergeDataFields().lost().length;
  }
}
