/*
 * Lists the dashboards with their message counts as buttons, in the order the parent gives them. A
 * click hands the whole stat to the parent, which decides what to load. A long list starts
 * shortened, and the link that unfolds it appears only when there is more to show. A null count is
 * drawn as a dash, so it can't be mistaken for 0.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { SmsChatReportDashboardStat } from './sms-chat-report';

/** As many dashboards as the short list names. */
const shortLength = 5;

/** How many messages each dashboard got; a click asks for them. */
@Component({
  selector: 'vlm-sms-chat-stats',
  imports: [NumberPipe],
  template: `
    <ul>
      @for (stat of statsDisplay(); track stat.dashboardId) {
        <li>
          <button type="button" (click)="dashboardClick.emit(stat)">
            {{ stat.descriptionOrPhone }}
            <b class="vlm-numbers">{{ stat.count === null ? '–' : (stat.count | vlmNumber) }}</b>
          </button>
        </li>
      }
    </ul>
    @if (stats().length > shortLength) {
      <button type="button" class="vlm-link" (click)="collapsedStats.set(!collapsedStats())">
        {{ collapsedStats() ? 'Show all dashboards' : 'Show fewer dashboards' }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    ul {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(240px, 1fr));
      gap: var(--space-1) var(--space-5);
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li > button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
      width: 100%;
      min-height: var(--control);
      padding: 0 var(--space-2);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      text-align: start;
      overflow-wrap: anywhere;

      &:hover {
        background: var(--surface-hover);
      }
    }
  `,
})
export class VlmSmsChatStats {
  readonly stats = input.required<readonly SmsChatReportDashboardStat[]>();
  readonly dashboardClick = output<SmsChatReportDashboardStat>();

  /**
   * Templates reach only members of the class, so the constant is repeated as a field.
   */
  protected readonly shortLength = shortLength;
  /**
   * Not tied to `stats`: new counts leave the list folded or unfolded as the user had it.
   */
  protected readonly collapsedStats = signal(true);
  /**
   * With 7 dashboards the first 5 show until the link is pressed. With 5 or fewer, `slice` returns
   * them all and the template leaves the link out.
   */
  protected readonly statsDisplay = computed(() =>
    this.collapsedStats() ? this.stats().slice(0, shortLength) : this.stats(),
  );
}
