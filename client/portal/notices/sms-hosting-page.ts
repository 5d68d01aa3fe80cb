import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AppConfig } from '../../core/config/app-config';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Tells a user whose account cannot text yet what it lacks. */
@Component({
  selector: 'vlm-sms-hosting-page',
  imports: [RouterLink, VlmButton],
  styleUrl: './notice.scss',
  template: `
    <main class="vlm-notice">
      <span class="vlm-notice__mark"><i class="far fa-envelope"></i></span>
      <h1>Welcome!</h1>
      @if (isVerificationLink) {
        <p>
          Email addresses cannot be verified here yet. Please <a href="mailto:{{ mail }}">contact us</a>, and we will do
          it for you.
        </p>
      } @else if (isEmailVerified()) {
        <p>
          Numbers cannot be set up here yet. Please text us at {{ phone }} or write to
          <a href="mailto:{{ mail }}">{{ mail }}</a>, and we will do it with you.
        </p>
        @if (permissionsService.currentLocation) {
          <a class="vlm-notice__link" routerLink="/app/queue">Go to the queue</a>
        }
      } @else {
        <p><b>Please verify your email address</b></p>
        <p>
          To continue setting up your new Velmora account, please check the email address you used to purchase your
          account.
        </p>
        <p>
          Still don’t see it?<br />
          Check your spam folder or <a href="mailto:{{ mail }}">contact us</a>.
        </p>
      }
      @if (permissionsService.permissions) {
        <vlm-button class="vlm-outline" (onClick)="permissionsService.logout()">Log out</vlm-button>
      } @else {
        <a class="vlm-notice__link" routerLink="/app/login">Log in</a>
      }
    </main>
  `,
})
export class SmsHostingPage {
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly isEmailVerified = computed(() => this.permissionsService.permissions?.isEmailVerified);
  /** Opened from the email, perhaps by somebody who is not signed in. */
  protected readonly isVerificationLink = inject(NavigationService).isEmailVerification();
  protected readonly phone = AppConfig.velmoraPhone;
  protected readonly mail = AppConfig.velmoraMail;

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }
}
