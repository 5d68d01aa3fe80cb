/*
 * Decides whether the current dashboard can send campaigns and wraps page content accordingly. The
 * function holds the rule, and the component shows either its content or the requirements that are
 * not met. Angular creates projected content even while it is not displayed, so the gate hides a
 * list but does not by itself stop the page from loading it.
 */
import { Component, computed, inject } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Whether the current dashboard can send campaigns. */
export function canSendCampaigns({ currentLocation }: PermissionsService): boolean {
  // Both flags are needed, and having no current location gives false. With high volume enabled
  // but hosting unfinished the result is false, and only the paragraph about hosting appears.
  return !!currentLocation?.isHighVolume && !!currentLocation.isHostingCompleted;
}

/** Shows its content on dashboards that can send campaigns, and on others what they lack. */
@Component({
  selector: 'vlm-p2p-not-high-volume',
  imports: [VlmPageLink],
  template: `
    @if (isOpen()) {
      <ng-content />
    } @else {
      <section>
        @if (!location()?.isHighVolume) {
          <h2>This number cannot send campaigns yet</h2>
          <p>
            Campaigns reach thousands of people one by one, which takes a number with high volume messaging. Choose
            another dashboard, or have this number enabled after your
            @if (permissionsService.mayOpen('account-tendlc')) {
              <a class="vlm-link" vlmPage="account-tendlc">10DLC registration</a>.
            } @else {
              10DLC registration.
            }
          </p>
        }
        @if (!location()?.isHostingCompleted) {
          <p>
            <i class="fas fa-lock" aria-hidden="true"></i> Get access to High volume messaging after receiving 10DLC
            approval and completing number hosting.
          </p>
        }
      </section>
    }
  `,
  styles: `
    section {
      display: grid;
      gap: var(--space-3);
      justify-items: center;
      max-width: 60ch;
      margin: var(--space-7) auto;
      padding-inline: var(--space-4);
      text-align: center;
    }

    h2 {
      font-size: var(--text-lg);
    }

    p {
      color: var(--text-muted);
    }

    i {
      color: var(--danger);
    }
  `,
})
export class P2pNotHighVolume {
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly location = computed(() => this.permissionsService.currentLocation);
  /**
   * The function takes the service and reads currentLocation inside the computed, as signals are
   * tracked only when read there.
   */
  readonly isOpen = computed(() => canSendCampaigns(this.permissionsService));
}
