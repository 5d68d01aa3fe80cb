import { booleanAttribute, Component, input, output } from '@angular/core';

/** One thing that an integration does, and the way to its settings. */
@Component({
  selector: 'vlm-integration-feature',
  template: `
    @if (name(); as name) {
      <h3>{{ name }}</h3>
    }
    <button type="button" (click)="onOpen.emit()">
      <i class="fas" [class]="isSet() ? 'fa-circle-check feature__set' : 'fa-circle-plus'" aria-hidden="true"></i>
      <span><ng-content /></span>
      <i class="far fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      width: 100%;
    }

    h3 {
      margin-bottom: var(--space-2);
      font-size: var(--text-md);
    }

    button {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      width: 100%;
      min-height: var(--field);
      padding: var(--space-2) var(--space-4);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface);
      text-align: start;
      transition: background var(--fast);

      &:hover {
        background: var(--surface-hover);
      }
    }

    span {
      flex: 1;
    }

    i {
      color: var(--text-muted);
    }

    .feature__set {
      color: var(--success);
    }
  `,
})
export class IntegrationFeature {
  /** None for those that follow others of the same kind. */
  readonly name = input<string>();
  readonly isSet = input(false, { transform: booleanAttribute });
  readonly onOpen = output();
}
