import type { AccountSettings } from '../account/account-settings.ts';
import type { Connection } from '../integrations/providers.ts';
import type {
  Account,
  Autoresponse,
  Campaign,
  Contact,
  ContactTag,
  CustomField,
  Dashboard,
  Group,
  GroupMessage,
  MergeSheet,
  Keyword,
  Message,
  MessageTag,
  PaymentRequest,
  ScheduledGroupMessage,
  ScheduledMessage,
  ScheduledPayment,
  Signature,
  SignIn,
  StoredFile,
  Template,
  TemplateFolder,
  User,
  WebsiteChat,
} from './records.ts';
import type { Review, ReviewCampaign, ReviewConnection, ReviewRequest } from './review-records.ts';
import { clockTime } from './time-zones.ts';

/** All that the service knows, in memory. Conversations are kept in order, so that a text costs the same in any number. */
export class Business {
  readonly accounts: Account[] = [];
  readonly users: User[] = [];
  readonly deletedUsers: User[] = [];
  readonly dashboards: Dashboard[] = [];
  readonly deletedDashboards: Dashboard[] = [];
  /** By the account's id; see `accountSettings`. */
  readonly accountSettings = new Map<number, AccountSettings>();
  /** The outside systems that accounts have connected. */
  readonly integrations: Connection[] = [];
  readonly contacts = new Map<number, Contact>();
  readonly contactsByCustomer = new Map<number, Contact>();
  readonly files = new Map<string, StoredFile>();
  readonly contactTags: ContactTag[] = [];
  readonly messageTags: MessageTag[] = [];
  readonly customFields: CustomField[] = [];
  readonly groups: Group[] = [];
  readonly autoresponses: Autoresponse[] = [];
  readonly keywords: Keyword[] = [];
  readonly templateFolders: TemplateFolder[] = [];
  readonly templates: Template[] = [];
  readonly signatures: Signature[] = [];
  readonly reviewCampaigns: ReviewCampaign[] = [];
  readonly reviewConnections: ReviewConnection[] = [];
  readonly reviewRequests = new Map<number, ReviewRequest>();
  readonly reviews: Review[] = [];
  /** The oldest first, as the chats and payments below. */
  readonly signIns: SignIn[] = [];
  readonly websiteChats: WebsiteChat[] = [];
  readonly payments: PaymentRequest[] = [];
  readonly scheduledPayments = new Map<number, ScheduledPayment>();
  /** By their unique identifiers. */
  readonly scheduled = new Map<string, ScheduledMessage>();
  readonly groupMessages = new Map<number, GroupMessage>();
  readonly scheduledGroupMessages = new Map<number, ScheduledGroupMessage>();
  readonly campaigns = new Map<number, Campaign>();
  readonly mergeSheets = new Map<string, MergeSheet>();

  private readonly contactsByPhone = new Map<string, Contact>();
  private readonly threads = new Map<number, Message[]>();
  private readonly messages = new Map<number, Message>();
  /** The contacts of each dashboard that have a conversation: by the latest text, and by the latest received one. */
  private readonly queues = new Map<number, { latest: Set<Contact>; received: Set<Contact> }>();
  private lastId = 100_000;
  private lastContactId = 1000;

  /** An id for a new record of any kind. */
  newId(): number {
    this.lastId += 1;
    return this.lastId;
  }

  userByName(name: unknown): User | undefined {
    const wanted = String(name ?? '').toLowerCase();
    return this.users.find(({ userName }) => userName === wanted);
  }

  /** Also those that have been deleted: what they did stays under their names. */
  get usersEver(): User[] {
    return [...this.users, ...this.deletedUsers];
  }

  account(user: User): Account {
    return this.accounts.find(({ id }) => id === user.accountId)!;
  }

  /** Whether the account can use Velmora: a lock ends that for a while, its closing for good. */
  isFree({ accountId }: Pick<User | Dashboard, 'accountId'>): boolean {
    const account = this.accounts.find(({ id }) => id === accountId);
    return !!account && account.lockedReasonId === undefined && !account.closedUTC;
  }

  /** Whether texts go out from a dashboard, and anybody hears of those that come to it. */
  isInUse(locationId: number): boolean {
    const dashboard = this.dashboards.find(({ id }) => id === locationId);
    return !!dashboard && this.isFree(dashboard);
  }

  /** Also those that have been deleted. */
  get dashboardsEver(): Dashboard[] {
    return [...this.dashboards, ...this.deletedDashboards];
  }

  /** A time as the clocks of a dashboard show it. */
  clockTime<T extends string | undefined>(locationId: number, timeUTC: T): T {
    return clockTime(
      this.dashboardsEver.find(({ id }) => id === locationId)!,
      timeUTC,
    );
  }

  /** The dashboards that a user may open, or could once. */
  dashboardsOf(user: User, among: readonly Dashboard[] = this.dashboards): Dashboard[] {
    return among.filter(
      ({ id, accountId }) =>
        accountId === user.accountId &&
        (user.isAdministrator || user.managerOf.includes(id) || user.csrOf.includes(id)),
    );
  }

  /** Those who may open a dashboard. */
  usersOf(locationId: number): User[] {
    return this.users.filter((user) => this.dashboardsOf(user).some(({ id }) => id === locationId));
  }

  contactsOf(locationId: number): Contact[] {
    return [...this.contacts.values()].filter((contact) => contact.locationId === locationId);
  }

  newContact(locationId: number, phoneNumber: string, displayName = ''): Contact {
    this.lastContactId += 1;
    const [firstName = '', ...rest] = displayName.split(' ');
    const contact: Contact = {
      id: this.lastContactId,
      customerId: this.lastContactId + 49_000,
      locationId,
      phoneNumber,
      displayName,
      firstName,
      lastName: rest.join(' '),
      notes: '',
      isActive: true,
      isBlocked: false,
      isSuppressed: false,
      tagIds: [],
      groupIds: [],
      customFields: {},
      isResolved: false,
    };
    this.contacts.set(contact.id, contact);
    this.contactsByCustomer.set(contact.customerId, contact);
    this.contactsByPhone.set(`${locationId}:${phoneNumber}`, contact);
    return contact;
  }

  /** With the whole conversation, and what was still to be sent. */
  removeContact(contact: Contact): void {
    const { id, customerId, locationId, phoneNumber } = contact;
    for (const { uniqueIdentifier, contactId } of this.scheduled.values()) {
      if (contactId === id) this.scheduled.delete(uniqueIdentifier);
    }
    for (const payment of this.scheduledPayments.values()) {
      if (payment.contactId === id) this.scheduledPayments.delete(payment.id);
    }
    for (const message of this.thread(id)) this.messages.delete(message.id);
    this.threads.delete(id);
    for (const order of ['latest', 'received'] as const) this.queues.get(locationId)?.[order].delete(contact);
    this.contacts.delete(id);
    this.contactsByCustomer.delete(customerId);
    this.contactsByPhone.delete(`${locationId}:${phoneNumber}`);
  }

  contactByPhone(locationId: number, phoneNumber: string): Contact | undefined {
    return this.contactsByPhone.get(`${locationId}:${phoneNumber}`);
  }

  /** Makes files part of something on a dashboard, so that nobody can take them back any more. */
  attach(files: readonly string[], locationId: number): void {
    for (const id of files) {
      const file = this.files.get(id);
      if (!file) continue;
      delete file.draftOf;
      (file.locationIds ??= new Set()).add(locationId);
    }
  }

  /** None once it has been archived, and none for another dashboard. */
  usableReviewCampaign(locationId: number, id: number): ReviewCampaign | undefined {
    return this.reviewCampaigns.find(
      (campaign) => campaign.id === id && campaign.locationId === locationId && !campaign.dateArchivedUTC,
    );
  }

  /** Takes a text up as the latest of its conversation and moves the conversation to the top of the queue. */
  addMessage(message: Message): void {
    const contact = this.contacts.get(message.contactId)!;
    const thread = this.threads.get(contact.id);
    if (thread) thread.push(message);
    else this.threads.set(contact.id, [message]);
    this.messages.set(message.id, message);
    if (message.media) this.attach(message.media, contact.locationId);
    if (message.direction === 'S') contact.lastMsgSentUTC = message.timeUTC;
    if (message.isOffQueue) return;
    let queue = this.queues.get(contact.locationId);
    if (!queue) this.queues.set(contact.locationId, (queue = { latest: new Set(), received: new Set() }));
    queue.latest.delete(contact);
    queue.latest.add(contact);
    if (message.direction === 'R') queue.received.delete(contact);
    // Whoever has never written stands where the first text was sent.
    queue.received.add(contact);
  }

  /** Takes texts of the past up, between those that are there; the conversations come to stand where they belong. */
  addPast(locationId: number, past: readonly Message[]): void {
    for (const message of past) this.addMessage(message);
    for (const id of new Set(past.map(({ contactId }) => contactId))) {
      const thread = this.threads.get(id)!.sort((a, b) => Date.parse(a.timeUTC) - Date.parse(b.timeUTC));
      this.contacts.get(id)!.lastMsgSentUTC = thread.findLast(({ direction }) => direction === 'S')?.timeUTC;
    }
    const queue = this.queues.get(locationId);
    if (!queue) return;
    const lastTime = (contact: Contact, isReceived: boolean) => {
      const thread = this.thread(contact.id);
      const last = isReceived ? thread.findLast(({ direction }) => direction === 'R') : thread.at(-1);
      return Date.parse((last ?? thread[0])?.timeUTC ?? '') || 0;
    };
    for (const order of ['latest', 'received'] as const) {
      const times = new Map([...queue[order]].map((contact) => [contact, lastTime(contact, order === 'received')]));
      queue[order] = new Set([...times].sort(([, a], [, b]) => a - b).map(([contact]) => contact));
    }
  }

  /** A contact's texts, the oldest first. */
  thread(contactId: number): readonly Message[] {
    return this.threads.get(contactId) ?? [];
  }

  message(id: number): Message | undefined {
    return this.messages.get(id);
  }

  /** The contacts of a dashboard that have a conversation, the latest text first; an answer can leave its place. */
  queue(locationId: number, order: 'latest' | 'received' = 'latest'): Contact[] {
    return [...(this.queues.get(locationId)?.[order] ?? [])].reverse();
  }
}
