/*
 * Shows two dropdown menus whose items either navigate to another page or compose a message that
 * holds the campaign's placeholder. A picked item comes back from the menu as an untyped value,
 * and its own open function is run. The composing choices first load the dashboard's campaigns
 * anew, and nothing is composed when this campaign is not among them.
 */
import { Component, inject, input } from '@angular/core';
import { ReviewsFieldsService } from '../../composer/fields/reviews-fields-service';
import { GroupMessagesService } from '../../composer/group-messages/group-messages-service';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmDropdownMenu } from '../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { attempt } from '../../kit/requests/attempt';
import { readLatest } from '../../kit/requests/latest';
import { MessagingService } from '../../messaging';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ReviewsCampaign } from '../review-records';

/**
 * The name is both the label and the tracking key of the loop, so it must be unique within its
 * menu.
 */
interface Choice {
  name: string;
  open: () => void;
}

/** Leads to where a campaign's request can be put into a text. */
@Component({
  selector: 'vlm-campaign-uses',
  imports: [VlmDropdownMenu, VlmItemApply, VlmItemsSlot],
  template: `
    @for (menu of menus; track menu.caption) {
      <vlm-dropdown-menu [caption]="menu.caption" (onApply)="open($event)">
        <ng-template vlmItemsSlot>
          @for (choice of menu.choices; track choice.name) {
            <button type="button" class="vlm-menu-item" [vlmItemApply]="choice">{{ choice.name }}</button>
          }
        </ng-template>
      </vlm-dropdown-menu>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
    }
  `,
})
export class VlmCampaignUses {
  readonly campaign = input.required<Pick<ReviewsCampaign, 'id'>>();

  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly messagingService = inject(MessagingService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly asking = attempt();
  /**
   * Built while the instance is constructed, so it has to stand below the injected services it
   * reads. The navigation functions are handed over without their service: open calls them on the
   * choice, so they must not rely on this being the service.
   */
  protected readonly menus: readonly { caption: string; choices: Choice[] }[] = [
    {
      caption: 'Create with this campaign',
      choices: [
        { name: 'Autoresponder', open: this.navigationService.navigateToAutoresponder },
        { name: 'Keyword', open: this.navigationService.navigateToKeywords },
        { name: 'Template', open: this.navigationService.navigateToTemplates },
      ],
    },
    {
      caption: 'Use this campaign in',
      choices: [
        {
          name: 'Message to a Contact',
          open: () => void this.write((message) => this.messagingService.composeMessage({ message })),
        },
        {
          name: 'Group Message',
          open: () => void this.write((message) => this.groupMessagesService.composeGroupMessage({ message })),
        },
        { name: 'P2P Campaign, etc', open: this.navigationService.navigateToP2pCampigns },
      ],
    },
  ];

  /**
   * The menu gives back what vlmItemApply was given, which is a Choice from menus, so the cast
   * holds.
   */
  protected open(choice: unknown): void {
    (choice as Choice).open();
  }

  /**
   * Composes a text made of the placeholder alone, such as [review:7] for campaign 7. Without a
   * current dashboard it quietly does nothing.
   */
  private async write(compose: (message: string) => Promise<void>): Promise<void> {
    // Read before the first await, so the text names the campaign that was shown at the click even
    // if the input changes during the lookup.
    const { id } = this.campaign();
    const dashboardId = this.permissionsService.currentLocationId;
    if (!dashboardId) return;
    // Elsewhere, and once it is archived, nothing would be left of the text.
    const isUsable = await this.asking.run('There was error load campaign.', async () => {
      // Must come before the read below, which could otherwise be answered from a list cached
      // before the campaign was archived.
      this.lookupCacheService.invalidateReviewsCampaignLookups();
      const usable = this.lookupCacheService.getReviewsCampaignLookups(dashboardId);
      return readLatest(
        usable.then((campaigns) => campaigns.find((campaign) => campaign.id === id)),
        'It has been archived, or belongs to another dashboard.',
      );
    });
    // Composing stays outside the attempt, so that a failure in it is not reported as a failure to
    // load the campaign.
    if (isUsable) await compose(ReviewsFieldsService.wrapReviewsCampaignValue({ id }));
  }
}
