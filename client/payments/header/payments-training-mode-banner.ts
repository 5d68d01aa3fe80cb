/*
 * Shows a strip while the account is not live and otherwise leaves its element empty, which the
 * contact's page relies on to drop the margin.
 */
import { Component, computed, inject } from '@angular/core';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Says that the account's payments are a rehearsal still. */
@Component({
  selector: 'vlm-payments-training-mode-banner',
  template: `
    @if (isTrainingMode()) {
      <p><b>Training Mode</b> (real money not in use)</p>
    }
  `,
  styles: `
    p {
      padding: var(--space-2) var(--space-5);
      background: var(--color-orange-02);
      color: var(--color-orange-08);
      text-align: center;
    }
  `,
})
export class VlmPaymentsTrainingModeBanner {
  private readonly permissionsService = inject(PermissionsService);
  /**
   * Compared with false itself, so nothing is claimed while the permissions are unknown.
   */
  protected readonly isTrainingMode = computed(() => this.permissionsService.permissions?.authViaIsLiveMode === false);
}
