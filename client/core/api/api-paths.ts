/**
 * The paths of the service's requests, under the roots that `ApiService` gives. All of them are loaded with the sign-in
 * page, so that a feature with more than a few keeps them in its own folder.
 */
export const apiPaths = {
  api: {
    root: 'api',
    token: 'token',
    accessToken: 'token',
    authProviders: 'auth/providers',
    forgotpassword: 'auth/forgot-password',
    resetpassword: 'auth/reset-password',
    google: 'auth/google',
    microsoft: 'auth/microsoft',
    /** The scheme word in front of the access token. */
    headerSchema: 'Bearer',
  },
  attachments: {
    attachMms: 'attachments',
    removeMms: 'attachments',
    renewUrls: 'attachments/renew-urls',
  },
  contacts: {
    root: 'contacts',
    contact: 'contact',
    /** Below the root. */
    archive: 'archive',
    getContactId: 'contact/contact-id',
    getCustomerId: 'contact/customer-id',
    checkDuplicatesForContactGroupCompose: 'contacts/check-duplicates',
  },
  featureFlags: 'feature-flags',
  lookup: {
    dashboards: 'lookup/dashboards',
    contacts: 'lookup/contacts',
    contactTags: 'lookup/contact-tags',
    contactsForGroup: 'lookup/group-contacts',
    contactsForGroupMessage: 'lookup/group-message-contacts',
    csrNames: 'lookup/csr-names',
    customFields: 'lookup/custom-fields',
    eligibleContactsCount: 'lookup/eligible-contacts-count',
    groupMembersCount: 'lookup/group-members-count',
    groups: 'lookup/groups',
    messageTags: 'lookup/message-tags',
    presetResponses: 'lookup/preset-responses',
    reviewsCampaigns: 'lookup/reviews-campaigns',
    settings: 'lookup/settings',
    signatures: 'lookup/signatures',
    stopMessage: 'lookup/stop-message',
    templateFolders: 'lookup/template-folders',
    timeZones: 'lookup/time-zones',
    users: 'lookup/users',
  },
  locations: {
    /** Above the ids of dashboards. */
    root: 'locations',
    unreadCounts: 'locations/unread-counts',
  },
  messaging: {
    reply: 'messages/reply',
    compose: 'messages',
    /** Above the unique identifiers of scheduled messages. */
    scheduled: 'messages/scheduled',
    /** Above the ids of messages. */
    message: 'messages',
    templateFolders: 'template-folders',
  },
  presetResponses: 'presetresponses',
  push: 'push-registrations',
  queue: {
    getQueue: 'queue',
    advancedSearch: 'queue/advanced-search',
    scheduledMessages: 'queue/scheduled-messages',
  },
  reports: { threadMessages: 'reports/thread-messages' },
  reviews: { unread: 'reviews/unread' },
  thread: { getThread: 'thread' },
  user: {
    permissions: 'user/permissions',
    userAccount: 'user/account',
    preferences: 'user/preferences',
    photo: 'user/photo',
    enrollment: 'user/mfa-enrollment',
    mfaPhoneNumber: 'user/mfa-phone-number',
  },
} as const;
