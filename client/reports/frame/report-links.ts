/**
 * Holds the fixed list of reports, with the texts, address and icon by which each is offered.
 */
interface ReportLink {
  /** On its tile. */
  name: string;
  /** Over its page. */
  caption: string;
  /**
   * An absolute path under `/app`. The rest has to equal a path in `reportRoutes`, such as
   * `reports/tags`, or the link misses its page.
   */
  link: string;
  /**
   * Font Awesome classes, first the style and then the icon.
   */
  icon: string;
}

/** Every report, in the order in which they are offered. */
export const reportLinks: readonly ReportLink[] = [
  { name: 'Keywords', caption: 'Keywords Report', link: '/app/reports/keywords', icon: 'fas fa-key' },
  { name: 'Logins', caption: 'Login Report', link: '/app/reports/login-audit', icon: 'fas fa-right-to-bracket' },
  { name: 'Message Tags', caption: 'Message Tag Report', link: '/app/reports/tags', icon: 'fas fa-tag' },
  { name: 'Opt-Outs', caption: 'Opt-Out Report', link: '/app/reports/opted-out', icon: 'fas fa-ban' },
  { name: 'Payments', caption: 'Payments Report', link: '/app/reports/payments-history', icon: 'fas fa-dollar-sign' },
  { name: 'SMS Chat', caption: 'SMS Chat Report', link: '/app/reports/sms-chat-messages', icon: 'fas fa-comment-dots' },
  { name: 'Usage', caption: 'Usage Report', link: '/app/reports/usage', icon: 'fas fa-gauge' },
  { name: 'Users', caption: 'Users Report', link: '/app/reports/users', icon: 'fas fa-users' },
];
