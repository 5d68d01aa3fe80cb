import type { Members } from '../../core/members';

/** One kind of record on its way, as a row of the migration page. */
export interface MigrationProgressItem {
  name: string;
  migrated: number;
  total: number;
  percent: number;
  message: string;
  isCurrent: boolean;
}

/** With nothing to migrate a kind is done; without a total it has not begun. */
function percentage(done: number | undefined, total: number | undefined): number {
  if (total === 0) return 100;
  return total ? Math.min(((done ?? 0) / total) * 100, 100) : 0;
}

/** How much of a dashboard has come over from another texting service. */
export class MigrationProgress {
  locationId!: LocationId;
  contacts!: number | undefined;
  totalContacts!: number | undefined;
  groups!: number | undefined;
  totalGroups!: number | undefined;
  conversations!: number | undefined;
  totalConversations!: number | undefined;
  optOutAndBlockedContacts!: number | undefined;
  totalOptOutAndBlockedContacts!: number | undefined;
  users!: number | undefined;
  totalUsers!: number | undefined;
  templates!: number | undefined;
  totalTemplates!: number | undefined;
  items: MigrationProgressItem[] = [];
  /** Of all kinds together. */
  percent = 0;
  current?: MigrationProgressItem;

  constructor(members: Members<MigrationProgress, `${string}Percent` | 'items' | 'percent'>) {
    Object.assign(this, members);
  }

  get contactsPercent(): number {
    return percentage(this.contacts, this.totalContacts);
  }

  get groupsPercent(): number {
    return percentage(this.groups, this.totalGroups);
  }

  get conversationsPercent(): number {
    return percentage(this.conversations, this.totalConversations);
  }

  get optOutPercent(): number {
    return percentage(this.optOutAndBlockedContacts, this.totalOptOutAndBlockedContacts);
  }

  get usersPercent(): number {
    return percentage(this.users, this.totalUsers);
  }

  get templatesPercent(): number {
    return percentage(this.templates, this.totalTemplates);
  }
}
