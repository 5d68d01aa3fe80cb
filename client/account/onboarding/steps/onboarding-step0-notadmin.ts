/*
 * Shows one of two messages, chosen by whether PermissionsService has a current location. With
 * one, the user gets a link back to the queue; without one there is no link, and the text asks
 * them to log in again later.
 */
import { Component, inject } from '@angular/core';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { PermissionsService } from '../../../session/permissions/permissions-service';

@Component({
  selector: 'vlm-onboarding-step0-notadmin',
  imports: [VlmPageLink],
  template: `
    @if (permissionsService.currentLocation) {
      <h2>Numbers are set up by administrators</h2>
      <p>Please ask an administrator of your account if you need another one.</p>
      <a vlmPage="queue">Go To Queue</a>
    } @else {
      <h2>You have no access to a number yet</h2>
      <p>
        Please ask an administrator of your account for it. Once that is done, log in again to find your conversations.
      </p>
    }
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep0Notadmin {
  protected readonly permissionsService = inject(PermissionsService);
}
