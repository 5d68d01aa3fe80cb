import { Directive, input } from '@angular/core';
import { NavDirective } from './nav-directive';

@Directive({ selector: '[vlmThreadNav]' })
export class VlmThreadNav extends NavDirective {
  readonly vlmThreadNav = input.required<ContactId | string>();
  protected readonly open = () => this.navigation.navigateToThread(this.vlmThreadNav());
}

@Directive({ selector: '[vlmGroupMessageNav]' })
export class VlmGroupMessageNav extends NavDirective {
  readonly vlmGroupMessageNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToGroupMessage(this.vlmGroupMessageNav());
}

@Directive({ selector: '[vlmP2pCampaignNav]' })
export class VlmP2pCampaignNav extends NavDirective {
  readonly vlmP2pCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToP2pCampign(this.vlmP2pCampaignNav());
}

@Directive({ selector: '[vlmP2pCompletedCampaignNav]' })
export class VlmP2pCompletedCampaignNav extends NavDirective {
  readonly vlmP2pCompletedCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToP2pCampignCompleted(this.vlmP2pCompletedCampaignNav());
}

@Directive({ selector: '[vlmReviewsCampaignNav]' })
export class VlmReviewsCampaignNav extends NavDirective {
  readonly vlmReviewsCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToReviewsCampaign(this.vlmReviewsCampaignNav());
}
