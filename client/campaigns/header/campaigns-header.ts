import { Component, computed, inject, input } from '@angular/core';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmCreateP2pCampaignDialog } from '../vlm-create-p2p-campaign-dialog';

/** The head of the campaigns' pages; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-p2p-campaigns-header',
  imports: [VlmAreaHeader, VlmButton2, VlmCreateP2pCampaignDialog],
  template: `
    <vlm-area-header name="Campaigns" [tabs]="tabs" [selected]="tab()">
      <ng-content />
      @if (canCreate()) {
        <vlm-button2 class="vlm-icon-on-phone" leftIcon="fas fa-plus" vlmCreateP2pCampaignDialog
          >New Campaign</vlm-button2
        >
      }
    </vlm-area-header>
  `,
})
export class P2pCampaignsHeaderComponent {
  /** The page: one of the lists, or a campaign that is still being sent. */
  readonly selected = input.required<PageKey<'campaigns'>>();

  private readonly permissionsService = inject(PermissionsService);
  protected readonly tabs = linksOf('campaigns');
  /** One campaign belongs to the list that it is in. */
  protected readonly tab = computed(() =>
    this.selected() === 'p2p-campaign' ? 'p2p-campaigns-view' : this.selected(),
  );
  protected readonly canCreate = computed(
    () =>
      this.selected() === 'p2p-campaigns-view' &&
      !!this.permissionsService.currentLocation?.isHighVolume &&
      this.permissionsService.isManagerOf(),
  );
}
