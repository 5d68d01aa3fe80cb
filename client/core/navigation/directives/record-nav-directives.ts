import { Directive, input } from '@angular/core';
import { NavDirective } from './nav-directive';

@Directive({ selector: '[vlmThreadNav]' })
export class ThreadNavDirective extends NavDirective {
  readonly vlmThreadNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToThread(this.vlmThreadNav());
}

@Directive({ selector: '[vlmGroupMessageNav]' })
export class GroupMessageNavDirective extends NavDirective {
  readonly vlmGroupMessageNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToGroupMessage(this.vlmGroupMessageNav());
}

@Directive({ selector: '[vlmP2pCampaignNav]' })
export class P2pCampaignNavDirective extends NavDirective {
  readonly vlmP2pCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToP2pCampign(this.vlmP2pCampaignNav());
}

@Directive({ selector: '[vlmP2pCompletedCampaignNav]' })
export class P2pCompletedCampaignNavDirective extends NavDirective {
  readonly vlmP2pCompletedCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToP2pCampignCompleted(this.vlmP2pCompletedCampaignNav());
}

@Directive({ selector: '[vlmReviewsCampaignNav]' })
export class ReviewsCampaignNavDirective extends NavDirective {
  readonly vlmReviewsCampaignNav = input.required<number | string>();
  protected readonly open = () => this.navigation.navigateToReviewsCampaign(this.vlmReviewsCampaignNav());
}
