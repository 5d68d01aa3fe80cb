import { Component, input } from '@angular/core';

/** One component in one or more states, side by side under its name. */
@Component({
  selector: 'vlm-sample',
  template: `
    <h3>{{ name() }}</h3>
    <div class="vlm-sample__states"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-4);
      padding: var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    h3 {
      margin-bottom: var(--space-3);
      font-size: var(--text-sm);
      color: var(--text-muted);
    }

    .vlm-sample__states {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
    }
  `,
})
export class Sample {
  readonly name = input.required<string>();
}
