import { Component, inject } from '@angular/core';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Tells a user whose account asks for a second factor how to set it up. */
@Component({
  selector: 'vlm-mfa-setup-required',
  imports: [VlmButton],
  styleUrl: './notice.scss',
  template: `
    <div class="vlm-notice">
      <span class="vlm-notice__mark"><i class="fas fa-mobile-screen"></i></span>
      <h1>One more step to log in</h1>
      <p>Your account asks for a code by text whenever you log in. Log in again to set up the phone for it.</p>
      <vlm-button (onClick)="permissionsService.logout()">Log out</vlm-button>
    </div>
  `,
})
export class MfaSetupRequiredComponent {
  protected readonly permissionsService = inject(PermissionsService);
}
