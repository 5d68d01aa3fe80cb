import { booleanAttribute, Component, computed, input } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { attempt } from '../../kit/requests/attempt';
import type { ReportList } from './report-list';

/**
 * The rows of a report below what they are, and the way to the file that holds them all:
 *
 *     <vlm-report-list name="Usage Report" [list]="list" [download]="download">
 *       <table class="vlm-captioned" [vlmListTable]="list">…</table>
 *     </vlm-report-list>
 */
@Component({
  selector: 'vlm-report-list',
  imports: [LocalDatePipe, NumberPipe, VlmItemsSlot, VlmItemsSlot2, VlmListFrame, VlmNoItems],
  template: `
    <vlm-list-frame [list]="list()" [sortItems]="sortItems()">
      @if (shown(); as shown) {
        <div vlmListTools class="report-list__head">
          <h2>{{ name() }}</h2>
          <span
            >{{ shown.range.customRangeStart | vlmLocalDate }}&nbsp;–&nbsp;{{
              shown.range.customRangeEnd | vlmLocalDate
            }}</span
          >
          @if (word() !== null) {
            <span>{{ list().total() | vlmNumber }} {{ word() ?? (list().total() < 2 ? 'entry' : 'entries') }}</span>
          }
          <button
            type="button"
            title="Download"
            [attr.aria-busy]="downloading.busy() || null"
            (click)="save(shown.owner, shown.range.customRangeStart, shown.range.customRangeEnd)"
          >
            <i aria-hidden="true" [class]="downloading.busy() ? 'fas fa-circle-notch fa-spin' : 'fas fa-download'"></i>
          </button>
        </div>
      }
      <ng-content />
      <vlm-no-items vlmListEmpty>
        <ng-template vlmItemsSlot><p>Oh no, your report yielded no results.</p></ng-template>
        <ng-template vlmItemsSlot2>Try expanding your date range.</ng-template>
      </vlm-no-items>
    </vlm-list-frame>
  `,
  styleUrl: './vlm-report-list.scss',
})
export class VlmReportList<T, O, A> {
  readonly name = input.required<string>();
  readonly list = input.required<ReportList<T, O, A>>();
  /** Has the server write the file, for the same dates as the rows. */
  readonly download = input.required<(owner: O, start: Date, end: Date) => Promise<void>>();
  /** Follows the number of rows where it is always the same; null where nobody counts them. */
  readonly word = input<string | null>();

  /** The order, for screens too narrow for the columns' heads. */
  readonly sortItems = input<readonly SortOption[]>([]);
  /** The head stands also above a report without rows. */
  readonly keepsHead = input(false, { transform: booleanAttribute });

  protected readonly downloading = attempt();
  protected readonly shown = computed(() =>
    this.list().total() || this.keepsHead() ? this.list().answer() : undefined,
  );

  protected save(owner: O, start: Date, end: Date): void {
    void this.downloading.run('There was an error downloading the report.', () => this.download()(owner, start, end));
  }
}
