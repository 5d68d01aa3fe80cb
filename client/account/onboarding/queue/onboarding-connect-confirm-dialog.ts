/*
 * Asks for a last confirmation before a dashboard is connected, and warns that texting with
 * another provider will be interrupted. It takes no data, and its two buttons answer false or true
 * through the dialog base. The caller in the welcome card goes on only with a truthy answer, so
 * Cancel leaves the saved set-up state untouched.
 */
import { Component } from '@angular/core';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../../kit/dialogs/dialog-base';

@Component({
  selector: 'vlm-onboarding-connect-confirm-dialog',
  imports: [VlmButton2],
  template: `
    <i class="fas fa-triangle-exclamation" aria-hidden="true"></i>
    <h2>Are you sure you’d like to Connect Your Dashboard?</h2>
    <p>If you are currently texting with another provider, your service will be interrupted during this process.</p>
    <div>
      <vlm-button2 class="vlm-outline" (onClick)="answer(false)">Cancel</vlm-button2>
      <vlm-button2 class="vlm-solid" (onClick)="answer(true)">Connect Now</vlm-button2>
    </div>
  `,
  styles: `
    :host {
      gap: var(--space-4);
      align-items: center;
      padding: var(--space-6) var(--space-5);
      text-align: center;
      text-wrap: balance;
    }

    i {
      color: var(--warning);
      font-size: var(--space-7);
    }

    h2 {
      font-size: var(--text-lg);
    }

    div {
      display: flex;
      gap: var(--space-2);
    }
  `,
})
export class OnboardingConnectConfirmComponent extends DialogBase<undefined, boolean> {}
