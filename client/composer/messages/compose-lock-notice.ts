/*
 * Draws a lock above one sentence for the location it is given. The sentence comes from the
 * permissions service, with a general one in reserve, and is worked out again when another
 * location is passed in.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Says why a dashboard cannot send yet. */
@Component({
  selector: 'vlm-compose-lock-notice',
  template: `
    <i class="fal fa-lock" aria-hidden="true"></i>
    <p>{{ text() }}</p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-4);
      padding: var(--space-7) var(--space-4);
      text-align: center;
    }

    i {
      color: var(--danger);
      font-size: 40px;
    }

    p {
      max-width: 46ch;
    }
  `,
})
export class ComposeLockNotice {
  readonly location = input.required<Location>();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * An empty message counts as none here, because of || instead of ??, so the lock never stands
   * without a text.
   */
  protected readonly text = computed(
    () => this.permissionsService.getComposeLockMessage(this.location()) || 'This number cannot send messages yet.',
  );
}
