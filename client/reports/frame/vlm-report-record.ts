/*
 * Frames pairs of caption and value with a dialog's header and a footer that closes it. Whatever
 * the caller projects follows below the pairs, within the same body.
 */
import { Component, input } from '@angular/core';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';

/** The content of a dialog that shows one row of a report, line by line. */
@Component({
  selector: 'vlm-report-record',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-dialog3-body>
      <dl>
        @for (line of lines(); track line[0]) {
          <div>
            <dt>{{ line[0] }}</dt>
            <dd>{{ line[1] }}</dd>
          </div>
        }
      </dl>
      <ng-content />
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" />
  `,
  styles: `
    dl {
      margin: 0;
    }

    dl > div {
      display: grid;
      grid-template-columns: 130px minmax(0, 1fr);
      gap: var(--space-3);
      padding-block: var(--space-2);
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-xs);
      font-weight: 700;
      line-height: 22px;
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class VlmReportRecord {
  readonly header = input.required<string>();
  /**
   * Shown in the order given. The captions must differ from each other, because the loop tracks
   * the lines by them. A value may hold line breaks, which the styles keep, and long words in it
   * may break anywhere.
   */
  readonly lines = input.required<readonly (readonly [caption: string, value: string])[]>();
}
