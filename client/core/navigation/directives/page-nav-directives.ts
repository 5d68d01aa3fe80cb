import { Directive } from '@angular/core';
import { NavDirective } from './nav-directive';

@Directive({ selector: '[vlmQueueNav]' })
export class VlmQueueNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToQueue();
}

@Directive({ selector: '[vlmContactsNav]' })
export class VlmContactsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToContacts();
}

@Directive({ selector: '[vlmScheduledMessagesNav]' })
export class VlmScheduledMessagesNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToScheduledMessages();
}

@Directive({ selector: '[vlmGroupMessagesNav]' })
export class VlmGroupMessagesNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToGroupMessages();
}

@Directive({ selector: '[vlmScheduledGroupMessagesNav]' })
export class VlmScheduledGroupMessagesNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToScheduledGroupMessages();
}

@Directive({ selector: '[vlmP2pCampaignsNav]' })
export class VlmP2pCampaignsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToP2pCampigns();
}

@Directive({ selector: '[vlmP2pCompletedCampaignsNav]' })
export class VlmP2pCompletedCampaignsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToP2pCompletesCampigns();
}

@Directive({ selector: '[vlmAccountNav]' })
export class VlmAccountNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToManageAccount();
}

@Directive({ selector: '[vlmPaymentsHistoryNav]' })
export class VlmPaymentsHistoryNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToPaymentsHistory();
}

@Directive({ selector: '[vlmPaymentsSettingsNav]' })
export class VlmPaymentsSettingsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToPaymentsSettings();
}

@Directive({ selector: '[vlmReviewsNav]' })
export class VlmReviewsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviews();
}

@Directive({ selector: '[vlmReviewsRequestsNav]' })
export class VlmReviewsRequestsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsRequests();
}

@Directive({ selector: '[vlmReviewsCampaignsNav]' })
export class VlmReviewsCampaignsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsCampaigns();
}

@Directive({ selector: '[vlmReviewsSettingsNav]' })
export class VlmReviewsSettingsNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsSettings();
}

@Directive({ selector: '[vlmReviewsPerformanceNav]' })
export class VlmReviewsPerformanceNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsPerformance();
}

@Directive({ selector: '[vlmReviewsConversionNav]' })
export class VlmReviewsConversionNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsConversion();
}

@Directive({ selector: '[vlmReviewsLeaderboardNav]' })
export class VlmReviewsLeaderboardNav extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsLeaderboard();
}
