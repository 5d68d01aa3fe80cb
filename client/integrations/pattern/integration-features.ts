/*
 * Lays out the two columns, marks and names, that the projected rows share through `subgrid`, with
 * an optional title and column heads above them.
 */
import { Component, computed, input } from '@angular/core';

/** Features of an integration that belong together, each a `vlm-integration-feature`. */
@Component({
  selector: 'vlm-integration-features',
  template: `
    @if (name(); as name) {
      <h3>{{ name }}</h3>
    }
    @for (head of shownHeads(); track head) {
      <span>{{ head }}</span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      width: 100%;
      grid-template-columns: auto 1fr;
      column-gap: var(--space-3);
    }

    h3 {
      grid-column: 1 / -1;
      font-size: var(--text-md);
    }

    span {
      padding: var(--space-2) 0;
      color: var(--text-muted);
      font-size: var(--text-xs);
      font-weight: 700;
    }
  `,
})
export class IntegrationFeatures {
  readonly name = input<string>();
  /** Over the marks and the names of the features. */
  readonly heads = input<readonly [string, string]>();
  /**
   * Given heads win, even under a name; a group with a name alone has none, and one without either
   * gets the usual two. The no-break space keeps the second head on one line.
   */
  protected readonly shownHeads = computed(
    () => this.heads() ?? (this.name() ? [] : ['ENABLED', 'INTEGRATION\u00a0FEATURE']),
  );
}
