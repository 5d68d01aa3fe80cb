/*
 * Shows a fixed alert that the set-up of a number has failed, with the mail address and telephone
 * number from AppConfig. It has no input, so the parent decides when the alert appears.
 */
import { Component } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';

@Component({
  selector: 'vlm-hosting-failed',
  template: `
    <p role="alert">
      The set-up of this number has failed. Please contact us at <a href="mailto:{{ mail }}">{{ mail }}</a> or
      {{ phone }}, and we will sort it out.
    </p>
  `,
  styles: `
    :host {
      width: 100%;
    }

    p {
      padding: var(--space-3) var(--space-4);
      border-radius: var(--radius-sm);
      background: var(--danger-soft);
      color: var(--danger);
    }
  `,
})
export class HostingFailed {
  protected readonly mail = AppConfig.velmoraMail;
  protected readonly phone = AppConfig.velmoraPhone;
}
