/*
 * Puts a short welcome in place of the queue: the lock message for the current location, and a
 * link to the number set-up route. The component holds no state of its own and asks nothing of the
 * server; its text comes wholly from the permissions service.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** What a dashboard's queue says until its number can be texted from. */
@Component({
  selector: 'vlm-onboarding-queue',
  imports: [RouterLink],
  template: `
    <h1>Welcome to Velmora!</h1>
    <p>{{ lockMessage() }}</p>
    <a routerLink="/app/sms-hosting">Set up the number</a>
  `,
  styles: `
    :host {
      display: grid;
      max-width: 440px;
      gap: var(--space-3);
      margin: var(--space-7) auto;
      padding: 0 var(--space-4);
      justify-items: center;
      color: var(--text-muted);
      text-align: center;
    }

    h1 {
      color: var(--text);
      font-size: var(--text-xl);
    }
  `,
})
export class OnboardingQueueComponent {
  private readonly permissionsService = inject(PermissionsService);
  /**
   * Computed, so a change in the signals that the service reads brings a new text without a
   * reload.
   */
  protected readonly lockMessage = computed(() =>
    this.permissionsService.getComposeLockMessage(this.permissionsService.currentLocation),
  );
}
