import { Component, computed, input } from '@angular/core';
import { PanelStatus } from './admin-account-records';

const looks = {
  [PanelStatus.active]: { name: 'Active', icon: 'fa-circle-check', className: 'active' },
  [PanelStatus.locked]: { name: 'Locked', icon: 'fa-lock', className: 'locked' },
  [PanelStatus.closed]: { name: 'Closed', icon: 'fa-ban', className: 'closed' },
};

@Component({
  selector: 'vlm-admin-account-status-panel',
  template: `<i class="far" aria-hidden="true" [class]="look().icon"></i>{{ look().name }}`,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-1) var(--space-3);
      border-radius: var(--radius-pill);
      background: var(--surface-sunken);
      font-size: var(--text-sm);
      font-weight: 700;
    }

    :host(.active) {
      color: var(--color-green-04);
    }

    :host(.locked) {
      color: var(--color-orange-03);
    }

    :host(.closed) {
      color: var(--color-red-03);
    }
  `,
  host: { '[class]': 'look().className' },
})
export class VlmAdminAccountStatusPanel {
  readonly panelStatus = input.required<PanelStatus>();
  protected readonly look = computed(() => looks[this.panelStatus()]);
}
