import { Component, computed, inject, input } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { P2pCampaignService } from '../campaign-service';

const tabs: AreaTab[] = [
  { key: 'p2p-campaigns-view', name: 'Current Campaigns', link: '/app/p2p-campaigns' },
  { key: 'p2p-campaigns-completed', name: 'Completed Campaigns', link: '/app/p2p-campaigns-completed' },
];

/** The head of the campaigns' pages; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-p2p-campaigns-header',
  imports: [VlmAreaHeader, VlmButton2],
  template: `
    <vlm-area-header name="Campaigns" [tabs]="tabs" [selected]="selected()">
      <ng-content />
      @if (canCreate()) {
        <vlm-button2 class="vlm-icon-on-phone" leftIcon="fas fa-plus" (onClick)="p2pCampaignService.createCampaign()"
          >New Campaign</vlm-button2
        >
      }
    </vlm-area-header>
  `,
})
export class P2pCampaignsHeaderComponent {
  /** The key of the page's tab. */
  readonly selected = input.required<string>();

  private readonly permissionsService = inject(PermissionsService);
  protected readonly p2pCampaignService = inject(P2pCampaignService);
  protected readonly tabs = tabs;
  protected readonly canCreate = computed(
    () =>
      this.selected() === 'p2p-campaigns-view' &&
      !!this.permissionsService.currentLocation?.isHighVolume &&
      this.permissionsService.isManagerOf(),
  );
}
