/** What follows an id is joined to its path by the requests. */
export const reviewsPaths = {
  inbox: 'reviews/inbox',
  /** One review of a platform, and one from the business's own page. */
  review: 'reviews/review',
  feedback: 'reviews/feedback',
  request: 'reviews/request',
  requestsSent: 'reviews/sent',
  /** The list of a dashboard, and what is set for one campaign. */
  campaigns: 'reviews/campaigns',
  campaign: 'reviews/campaign',
  campaignPlatform: 'reviews/campaign-platform',
  locations: 'locations',
} as const;
