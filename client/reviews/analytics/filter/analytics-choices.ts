/*
 * Shows one of the filter's two lists of ids as toggle buttons, below a button that empties the
 * list and so lifts the restriction. What can be chosen comes from the filter service, but what is
 * chosen comes from the input, so a parent can pass a draft of its own. A click changes nothing
 * here: it emits a whole new filter, and the buttons follow once the parent hands it back.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { AnalyticsFilter } from '../analytics-records';
import type { AnalyticsList } from './reviews-analytics-filter-service';
import { ReviewsAnalyticsFilterService } from './reviews-analytics-filter-service';

/** The campaigns or the platforms that figures can be narrowed to. */
@Component({
  selector: 'vlm-analytics-choices',
  template: `
    <button type="button" [attr.aria-pressed]="!chosen().length" (click)="choose([])">{{ all() }}</button>
    <hr />
    @for (choice of service.choices()[list()]; track choice.id) {
      <button type="button" [attr.aria-pressed]="chosen().includes(choice.id)" (click)="toggle(choice.id)">
        {{ choice.name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 2px;
      max-height: 50vh;
      overflow: auto;
    }

    button {
      min-height: var(--control);
      padding: 0 var(--space-3);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      text-align: start;

      &:hover {
        background: var(--surface-hover);
      }

      &[aria-pressed='true'] {
        background: var(--accent-soft);
        color: var(--accent);
        font-weight: 700;
      }
    }

    hr {
      width: 100%;
      margin: var(--space-1) 0;
      border: 0;
      border-top: 1px solid var(--line);
    }
  `,
})
export class VlmAnalyticsChoices {
  readonly list = input.required<AnalyticsList>();
  readonly filter = input.required<AnalyticsFilter>();
  readonly onChange = output<AnalyticsFilter>();

  protected readonly service = inject(ReviewsAnalyticsFilterService);
  protected readonly chosen = computed(() => this.filter()[this.list()]);
  protected readonly all = computed(() => (this.list() === 'campaigns' ? 'All Campaigns' : 'All Sources'));

  protected toggle(id: number): void {
    const chosen = this.chosen();
    // Makes a new list either way, so the parent's filter stays untouched. With 12 and 40 chosen,
    // toggling 12 leaves 40, and toggling 7 gives 12, 40, 7. Removing the last one means all
    // again.
    this.choose(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  }

  protected choose(ids: number[]): void {
    // Only the shown list is replaced; the time and the other list are carried over.
    this.onChange.emit({ ...this.filter(), [this.list()]: ids });
  }
}
