import { Component, computed, inject } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** From then on the carriers fine texts of businesses that are not registered. */
const finesStart = new Date(2024, 0, 1);

/** Asks for the account's registration with the carriers, or for a better one. */
@Component({
  selector: 'vlm-tendlc-banner',
  imports: [VlmPageLink],
  templateUrl: './tendlc-banner.html',
  styleUrl: './tendlc-banner.scss',
  host: { role: 'status' },
})
export class TendlcBannerComponent {
  private readonly permissionsService = inject(PermissionsService);
  protected readonly isAdministrator = computed(() => this.permissionsService.isAdministrator);
  protected readonly isTenDlcRejected = computed(() => this.permissionsService.permissions?.isTenDlcRejected);
  protected readonly isTenDlcSubmitted = computed(() => this.permissionsService.permissions?.isTenDlcSubmitted);
  protected readonly canBeFined = new Date() >= finesStart;
}
