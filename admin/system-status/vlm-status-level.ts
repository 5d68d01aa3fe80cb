import { booleanAttribute, Component, computed, input } from '@angular/core';
import { AppStatusLevel } from './app-status';

const looks = {
  [AppStatusLevel.Resolved]: { name: 'Resolved', icon: 'fa-circle-check', color: 'var(--success)' },
  [AppStatusLevel.Warning]: { name: 'Warning', icon: 'fa-triangle-exclamation', color: 'var(--warning)' },
  [AppStatusLevel.Critical]: { name: 'Critical', icon: 'fa-circle-exclamation', color: 'var(--danger)' },
};

/** The sign of a level. Its name is read out, and shown as well where that is wanted. */
@Component({
  selector: 'vlm-status-level',
  template: `
    <i class="fas {{ look().icon }}" aria-hidden="true" [style.color]="look().color"></i>
    <span [class.vlm-visually-hidden]="!hasName()">{{ look().name }}</span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export class VlmStatusLevel {
  readonly level = input.required<AppStatusLevel>();
  readonly hasName = input(false, { transform: booleanAttribute });

  protected readonly look = computed(() => looks[this.level()]);
}
