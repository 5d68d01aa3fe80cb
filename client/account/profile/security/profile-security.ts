/*
 * Shows whether text message verification is set up and lets the user set it up, change the number
 * or turn it off. The state comes from the profile service's preferences, and enrolling and
 * unenrolling are handed to that service. Turning it off needs a confirmation first and is offered
 * only while the account does not require a second factor.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { UserProfileService } from '../user-profile-service';

/** The section in which users protect their sign-in by a second factor. */
@Component({
  selector: 'vlm-security',
  imports: [TelPipe, VlmButton2],
  template: `
    @if (profileService.preferences(); as preferences) {
      <section>
        <p>
          Multi-factor authentication (MFA) provides you with unique security codes at login to keep your account
          secure. We strongly recommend setting up SMS verification for the highest level of security.
        </p>
        <p>
          Once you set up SMS verification, you will not be able to use email verification.
          <a class="vlm-link" target="_blank" rel="noopener noreferrer" [href]="helpLink">Learn More</a>
        </p>
        <h2>Verify with SMS</h2>
        @if (isSetUp()) {
          <p>Verification codes will be sent via text message to:</p>
          <div class="number">
            <b class="vlm-numbers">{{ preferences.mfaPhoneNumber | vlmTel }}</b>
            <span><i class="fas fa-circle-check" aria-hidden="true"></i> Verified!</span>
            <button type="button" class="vlm-link" (click)="profileService.enrollMfa()">Change</button>
            @if (!preferences.isMFARequired) {
              <button type="button" class="vlm-link" [disabled]="isTurningOff()" (click)="turnOff()">Turn Off</button>
            }
          </div>
        } @else {
          <vlm-button2 class="vlm-solid" (onClick)="profileService.enrollMfa()">Set Up</vlm-button2>
        }
      </section>
    }
  `,
  styleUrl: '../profile-section.scss',
  styles: `
    .number {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2) var(--space-4);
    }

    i {
      color: var(--success);
    }
  `,
})
export class ProfileSecurity {
  protected readonly profileService = inject(UserProfileService);
  private readonly standardDialogService = inject(StandardDialogService);
  protected readonly helpLink = `${AppConfig.zentoriaLink}/multi-factor-authentication`;
  /**
   * Disables the button for turning off while the request runs.
   */
  protected readonly isTurningOff = signal(false);
  /**
   * Needs both the switch and a number: enabled without a number still counts as not set up, and
   * the user sees the button to set it up. The double negation turns missing preferences into
   * false.
   */
  protected readonly isSetUp = computed(() => {
    const preferences = this.profileService.preferences();
    return !!preferences?.isMFAEnabled && !!preferences.mfaPhoneNumber;
  });

  /**
   * Asks first, then checks again, then sends; a dismissed dialog leaves everything as it was.
   */
  protected async turnOff(): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Turn Off Verification?',
      preText: 'From then on your password alone opens your account.',
      destructiveText: 'Turn Off',
    });
    // The preferences are read anew after the dialog, since they may have changed while it was
    // open. If the second factor has become required by then, the confirmation no longer counts.
    if (!isConfirmed || this.profileService.preferences()?.isMFARequired) return;
    // Set only after the confirmation, so that a cancelled dialog never disables the button.
    this.isTurningOff.set(true);
    await this.profileService.unenrollMfa();
    this.isTurningOff.set(false);
  }
}
