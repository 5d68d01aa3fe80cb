import type { UserRole } from './user-role';

interface Page {
  /** Its address below "/app". */
  path: string;
  /** Its title, and what leads to it. */
  name: string;
  /** Its name among the pages of its area. */
  tab?: string;
  /** Without one, a page has no entry in the menu, and marks that of the page before it. */
  icon?: string;
  /** The least that may open it. */
  role?: UserRole;
}

/** Every page of the client by its area, in the order of menu and tabs. `portal-routes.ts` says how each is loaded. */
export const areas = {
  conversations: {
    queue: { path: 'queue', name: 'Conversations', icon: 'comments' },
    thread: { path: 'thread/:contactId', name: 'Conversation' },
    'scheduled-messages': { path: 'scheduled-messages', name: 'Scheduled Messages' },
  },
  contacts: {
    contacts: { path: 'contacts', name: 'All Contacts', icon: 'user-group' },
    groups: { path: 'contacts/groups', name: 'Groups', icon: 'people-group', role: 'Manager' },
    group: { path: 'contacts/group/:id', name: 'Group' },
    'contacts-tags': { path: 'contacts/tags', name: 'Contact Tags', icon: 'tags', role: 'Manager' },
    'custom-fields': { path: 'contacts/custom-fields', name: 'Custom Fields', icon: 'table-list', role: 'Manager' },
    'export-history': { path: 'contacts/export-history', name: 'Export History', icon: 'file-export', role: 'Manager' },
    'import-history': { path: 'contacts/import-history', name: 'Import History', icon: 'file-import', role: 'Manager' },
    import: { path: 'contacts/import-history/:id', name: 'Import', role: 'Manager' },
  },
  groupMessages: {
    'group-messages': { path: 'groupmessages', name: 'Group Messages', icon: 'paper-plane' },
    'group-message': { path: 'groupmessage/:id', name: 'Group Message' },
    'scheduled-group-messages': {
      path: 'scheduled-group-messages',
      name: 'Scheduled Group Messages',
      tab: 'Scheduled Messages',
      icon: 'clock',
    },
  },
  campaigns: {
    'p2p-campaigns-view': { path: 'p2p-campaigns', name: 'Current Campaigns', icon: 'play' },
    'p2p-campaign': { path: 'p2p-campaign/:campaignId', name: 'Campaign' },
    'p2p-campaigns-completed': { path: 'p2p-campaigns-completed', name: 'Completed Campaigns', icon: 'check' },
    'p2p-completed-campaign': { path: 'p2p-completed-campaign/:campaignId', name: 'Completed Campaign' },
  },
  reviews: {
    'reviews-view': { path: 'reviews', name: 'Reviews List', icon: 'star-half-stroke', role: 'CSR' },
    'requests-sent-view': {
      path: 'reviews/requests-sent',
      name: 'Requests Sent',
      icon: 'envelope-open-text',
      role: 'CSR',
    },
    'reviews-campaigns': {
      path: 'reviews/campaigns',
      name: 'Review Campaigns',
      tab: 'Campaigns',
      icon: 'rectangle-list',
      role: 'Manager',
    },
    'reviews-campaign': { path: 'reviews/campaign/:id', name: 'Review Campaign', role: 'Manager' },
    'reviews-settings': {
      path: 'reviews/settings',
      name: 'Review Settings',
      tab: 'Settings',
      icon: 'sliders',
      role: 'Manager',
    },
  },
  reviewAnalytics: {
    'reviews-analytics-performance': {
      path: 'reviews/performance',
      name: 'Review Performance',
      tab: 'Performance',
      icon: 'chart-line',
    },
    'reviews-analytics-conversion': {
      path: 'reviews/conversion',
      name: 'Review Conversion',
      tab: 'Conversion',
      icon: 'filter',
    },
    'reviews-analytics-leaderboard': {
      path: 'reviews/leaderboard',
      name: 'Review Leaderboard',
      tab: 'Leaderboard',
      icon: 'trophy',
    },
  },
  payments: {
    payments: { path: 'payments', name: 'Payments', icon: 'receipt' },
    'payments-settings': { path: 'payments-settings', name: 'Payment Settings', icon: 'sliders' },
  },
  reportsOverview: {
    reports: { path: 'reports', name: 'Reports', tab: 'All Reports', icon: 'table-cells-large' },
  },
  reports: {
    'keywords-report': { path: 'reports/keywords', name: 'Keywords Report', tab: 'Keywords', icon: 'key' },
    'login-report': { path: 'reports/login-audit', name: 'Login Report', tab: 'Logins', icon: 'right-to-bracket' },
    'tags-report': { path: 'reports/tags', name: 'Message Tag Report', tab: 'Message Tags', icon: 'tag' },
    'opt-out-report': { path: 'reports/opted-out', name: 'Opt-Out Report', tab: 'Opt-Outs', icon: 'ban' },
    'payments-report': {
      path: 'reports/payments-history',
      name: 'Payments Report',
      tab: 'Payments',
      icon: 'dollar-sign',
    },
    'sms-chat-report': {
      path: 'reports/sms-chat-messages',
      name: 'SMS Chat Report',
      tab: 'SMS Chat',
      icon: 'comment-dots',
    },
    'usage-report': { path: 'reports/usage', name: 'Usage Report', tab: 'Usage', icon: 'gauge' },
    'users-report': { path: 'reports/users', name: 'Users Report', tab: 'Users', icon: 'users' },
  },
  automation: {
    keywords: { path: 'settings/keywords', name: 'Keywords', icon: 'key' },
    autoresponder: { path: 'settings/autoresponder', name: 'Autoresponders', icon: 'reply' },
    escalation: { path: 'settings/escalation', name: 'Escalation', icon: 'arrow-up-right-dots' },
    receptionist: { path: 'settings/receptionist', name: 'Receptionist', icon: 'phone' },
    'message-tags': { path: 'settings/message-tags', name: 'Message Tags', icon: 'tag' },
  },
  integrations: {
    integrations: { path: 'integrations', name: 'Integrations', icon: 'plug' },
    api: { path: 'integrations/api', name: 'API', role: 'Admin' },
    webhook: { path: 'integrations/webhook-debug/:id', name: 'Webhook', role: 'Admin' },
    zapier: { path: 'integrations/zapier', name: 'Zapier', role: 'Admin' },
    'sms-chat': { path: 'integrations/sms-chat', name: 'Website Chat', role: 'Manager' },
    zipwhip: { path: 'integrations/zipwhip', name: 'Zipwhip', role: 'Admin' },
    angi: { path: 'integrations/angi', name: 'Angi', role: 'Manager' },
    clio: { path: 'integrations/clio', name: 'Clio', role: 'Manager' },
    'constant-contact': { path: 'integrations/constant-contact', name: 'Constant Contact', role: 'Manager' },
    franconnect: { path: 'integrations/franconnect', name: 'FranConnect', role: 'Admin' },
    'help-scout': { path: 'integrations/help-scout', name: 'Help Scout', role: 'Manager' },
    hubspot: { path: 'integrations/hubspot', name: 'Hubspot', role: 'Admin' },
    mailchimp: { path: 'integrations/mailchimp', name: 'Mailchimp', role: 'Manager' },
    'microsoft-dynamics': {
      path: 'integrations/microsoft-dynamics',
      name: 'Microsoft Dynamics 365 Sales',
      role: 'Manager',
    },
    mindbody: { path: 'integrations/mindbody', name: 'MindBody', role: 'Manager' },
    pipedrive: { path: 'integrations/pipedrive', name: 'Pipedrive', role: 'Manager' },
    quickbooks: { path: 'integrations/quickbooks', name: 'Quickbooks', role: 'Manager' },
    'sharp-spring': { path: 'integrations/sharp-spring', name: 'SharpSpring', role: 'Manager' },
    shift4shop: { path: 'integrations/shift4shop', name: 'Shift4Shop', role: 'Manager' },
    square: { path: 'integrations/square', name: 'Square', role: 'Admin' },
    votebuilder: { path: 'integrations/votebuilder', name: 'VoteBuilder', role: 'Manager' },
    zoho: { path: 'integrations/zoho', name: 'Zoho CRM', role: 'Admin' },
  },
  settings: {
    templates: { path: 'templates', name: 'Templates', icon: 'file-lines' },
    users: { path: 'users', name: 'Users', icon: 'users', role: 'Manager' },
    'email-notifications': {
      path: 'email-notifications',
      name: 'Email Notifications',
      icon: 'envelope',
      role: 'Manager',
    },
    'text-numbers': { path: 'text-numbers', name: 'Text Numbers', icon: 'phone', role: 'Admin' },
    account: { path: 'account', name: 'Account', icon: 'building', role: 'Admin' },
  },
  account: {
    'account-usage': { path: 'account/usage', name: 'Account Usage', tab: 'Usage', role: 'Admin' },
    'account-tendlc': { path: 'account/tendlc', name: '10DLC Registration', tab: '10DLC', role: 'Manager' },
    'account-security': { path: 'account/security', name: 'Account Security', tab: 'Security', role: 'Admin' },
    'account-contacts': { path: 'account/contacts', name: 'Account Contacts', tab: 'Contacts', role: 'Admin' },
  },
  others: {
    profile: { path: 'profile', name: 'Profile' },
    tendlc: { path: 'tendlc', name: '10DLC Registration' },
    'vantor-club': { path: 'vantor-club', name: 'Vantor Club' },
    unauthorized: { path: 'unauthorized', name: 'Permission Denied' },
  },
  /** Outside the signed-in portal. */
  outside: {
    login: { path: 'login', name: 'Log In' },
    'forgot-password': { path: 'forgot-password', name: 'Forgot Password' },
    'reset-password': { path: 'reset-password', name: 'Reset Password' },
    'locked-out': { path: 'locked-out', name: 'Account Locked' },
    'sms-hosting': { path: 'sms-hosting', name: 'Set Up a Number' },
    'email-verification': { path: 'sms-hosting/:accountId/:code', name: 'Verify Your Email' },
    'mfa-setup-required': { path: 'mfa-setup-required', name: 'One More Step' },
    'ce-disabled': { path: 'ce-disabled', name: 'Not Available' },
  },
} as const satisfies Record<string, Record<string, Page>>;

type Areas = typeof areas;
export type Area = keyof Areas;
export type PageKey<A extends Area = Area> = { [K in A]: keyof Areas[K] }[A];

export const pages = /* @__PURE__ */ Object.assign({}, ...Object.values(areas)) as Readonly<Record<PageKey, Page>>;

/** A page's address, with the id of the record that it shows, where it shows one. */
export function addressOf(page: PageKey, id?: number | string): string {
  return `/app/${pages[page].path.replace(/:.*/, () => String(id))}`;
}
