/*
 * Sorts the errors of the last upload into three headed lists and shows the start of each. The
 * lists are derived from the answer in the shared request, so they follow it without being
 * refreshed. The button leads back to the recipients in either case; its text alone tells whether
 * the sheet can be used or another one is needed.
 */
import { Component, computed, input, output } from '@angular/core';
import type { MergeError } from '../../../business/group-messages/group-message-records';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { GroupMessageRequest } from '../group-message-request';
import type { WizardStep } from '../wizard-steps';

/** A sheet can have one for each of its rows; so many tell what is wrong with it. */
const SHOWN = 100;

/**
 * With 130 errors, 100 are shown and "more" is 30. With 5 it is -95, which the template treats as
 * nothing more to tell. A missing list counts as empty.
 */
const listOf = (heading: string, errors: MergeError[] = []) => ({
  heading,
  errors: errors.slice(0, SHOWN),
  more: errors.length - SHOWN,
});

/** What the server did not like about an uploaded sheet. */
@Component({
  selector: 'vlm-merge-data-errors',
  imports: [NumberPipe, dialogParts],
  template: `
    <vlm-dialog3-body>
      @for (list of lists(); track list.heading) {
        @if (list.errors.length) {
          <h3>{{ list.heading }}</h3>
          <ul>
            @for (error of list.errors; track $index) {
              <li>{{ error.message }}</li>
            }
            @if (list.more > 0) {
              <li>and {{ list.more | vlmNumber }} more</li>
            }
          </ul>
        }
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      dismissiveText="Cancel Message"
      [primaryText]="groupMessage().isFileValid() ? 'Continue' : 'Upload Another File'"
      (onSumbit)="onStep.emit('recipients')"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    h3 {
      font-size: var(--text-md);
    }

    ul {
      margin: var(--space-2) 0 var(--space-5);
      padding-left: var(--space-5);
      overflow-wrap: anywhere;
    }
  `,
})
export class MergeDataErrors {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  /**
   * Before an upload, or after a failed one, there is no answer; the empty object then gives three
   * empty lists, whose headings the template leaves out.
   */
  protected readonly lists = computed(() => {
    const { failureErrors, fieldErrors, phoneErrors } = this.groupMessage().uploadedMergeData() ?? {};
    return [
      listOf(
        'These errors were detected and require editing in order to successfully upload your file.',
        failureErrors,
      ),
      listOf('We noticed you are missing information for some contacts:', fieldErrors),
      listOf('These rows were left out:', phoneErrors),
    ];
  });
}
