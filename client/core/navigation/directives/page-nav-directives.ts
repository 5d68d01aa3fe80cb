import { Directive } from '@angular/core';
import { NavDirective } from './nav-directive';

@Directive({ selector: '[vlmQueueNav]' })
export class QueueNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToQueue();
}

@Directive({ selector: '[vlmContactsNav]' })
export class ContactsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToContacts();
}

@Directive({ selector: '[vlmScheduledMessagesNav]' })
export class ScheduledMessagesNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToScheduledMessages();
}

@Directive({ selector: '[vlmGroupMessagesNav]' })
export class GroupMessagesNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToGroupMessages();
}

@Directive({ selector: '[vlmScheduledGroupMessagesNav]' })
export class ScheduledGroupMessagesNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToScheduledGroupMessages();
}

@Directive({ selector: '[vlmP2pCampaignsNav]' })
export class P2pCampaignsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToP2pCampigns();
}

@Directive({ selector: '[vlmP2pCompletedCampaignsNav]' })
export class P2pCompletedCampaignsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToP2pCompletesCampigns();
}

@Directive({ selector: '[vlmAccountNav]' })
export class AccountNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToManageAccount();
}

@Directive({ selector: '[vlmPaymentsHistoryNav]' })
export class PaymentsHistoryNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToPaymentsHistory();
}

@Directive({ selector: '[vlmPaymentsSettingsNav]' })
export class PaymentsSettingsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToPaymentsSettings();
}

@Directive({ selector: '[vlmReviewsNav]' })
export class ReviewsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviews();
}

@Directive({ selector: '[vlmReviewsRequestsNav]' })
export class ReviewsRequestsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsRequests();
}

@Directive({ selector: '[vlmReviewsCampaignsNav]' })
export class ReviewsCampaignsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsCampaigns();
}

@Directive({ selector: '[vlmReviewsSettingsNav]' })
export class ReviewsSettingsNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsSettings();
}

@Directive({ selector: '[vlmReviewsPerformanceNav]' })
export class ReviewsPerformanceNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsPerformance();
}

@Directive({ selector: '[vlmReviewsConversionNav]' })
export class ReviewsConversionNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsConversion();
}

@Directive({ selector: '[vlmReviewsLeaderboardNav]' })
export class ReviewsLeaderboardNavDirective extends NavDirective {
  protected readonly open = () => this.navigation.navigateToReviewsLeaderboard();
}
