import { inject, Service } from '@angular/core';
import { lightFormat } from 'date-fns';
import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';
import { readStored } from '../../core/storage/page-storage';
import { UserSettingsService } from '../../core/storage/user-settings-service';
import type { UserProfile } from '../permissions/permissions';
import { PermissionsService } from '../permissions/permissions-service';

/** The days that a report showed last. */
export interface ReportState {
  startDate: Date;
  endDate: Date;
  /** The preset that the days come from. */
  filterRangeMode?: unknown;
}

export interface UsersReportState extends ReportState {
  byUsersMode: boolean;
  userId?: number;
  /** Shown before anybody has looked the user up. */
  userName?: string;
}

export interface KeywordsReportState extends ReportState {
  byKeywordsMode: boolean;
  keywordId?: number;
}

export interface ContactsState {
  /** Entries on a page. */
  size?: number;
}

export interface GroupsState extends ContactsState {
  isKeywordOnly?: boolean;
  /** Groups open on their members. */
  isMembersMode?: boolean;
}

export interface QueueState {
  /** The view that was chosen last. */
  view?: string;
}

/** Remembers for each user how pages were left, on this machine, and tells of changes to the user's profile. */
@Service()
export class UserService {
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly profileUpdated$ = new Subject<UserProfile>();
  private lastUpdate: Promise<void> = Promise.resolve();

  profileUpdated(profile: UserProfile): void {
    this.permissionsService.updateProfile(profile);
    this.profileUpdated$.next(profile);
  }

  subscribeProfileUpdated(callback: (profile: UserProfile) => void): Subscription {
    return this.profileUpdated$.subscribe(callback);
  }

  async getQueueState(): Promise<QueueState> {
    return (await this.read<QueueState>('queueState')) ?? {};
  }

  updateQueueState(part: QueueState): Promise<void> {
    return this.update('queueState', part);
  }

  async getContactsState(): Promise<ContactsState> {
    return (await this.read<ContactsState>('contactsState')) ?? {};
  }

  updateContactsState(part: ContactsState): Promise<void> {
    return this.update('contactsState', part);
  }

  async getGroupsState(): Promise<GroupsState> {
    return (await this.read<GroupsState>('groupsState')) ?? {};
  }

  updateGroupsState(part: GroupsState): Promise<void> {
    return this.update('groupsState', part);
  }

  /** How far the user came with setting up a number; the workflow knows what the record holds. */
  async getSmsHostingState<T extends object>(): Promise<Partial<T>> {
    return (await this.read<T>('smsHostingState')) ?? {};
  }

  setSmsHostingState(state: object): Promise<void> {
    return this.write('smsHostingState', state);
  }

  updateSmsHostingState(part: object): Promise<void> {
    return this.update('smsHostingState', part);
  }

  getUsageReportState(): Promise<ReportState | undefined> {
    return this.readReport('usageReportState');
  }

  setUsageReportState(state: ReportState): Promise<void> {
    return this.writeReport('usageReportState', state);
  }

  getOptOutReportState(): Promise<ReportState | undefined> {
    return this.readReport('optOutReportState');
  }

  setOptOutReportState(state: ReportState): Promise<void> {
    return this.writeReport('optOutReportState', state);
  }

  getSmsChatReportState(): Promise<ReportState | undefined> {
    return this.readReport('smsChatReportState');
  }

  setSmsChatReportState(state: ReportState): Promise<void> {
    return this.writeReport('smsChatReportState', state);
  }

  getMessageTagsReportState(): Promise<ReportState | undefined> {
    return this.readReport('messageTagsReportState');
  }

  setMessageTagsReportState(state: ReportState): Promise<void> {
    return this.writeReport('messageTagsReportState', state);
  }

  getUsersReportState(): Promise<UsersReportState | undefined> {
    return this.readReport('usersReportState');
  }

  setUsersReportState(state: UsersReportState): Promise<void> {
    return this.writeReport('usersReportState', state);
  }

  getKeywordsReportState(): Promise<KeywordsReportState | undefined> {
    return this.readReport('keywordsReportState');
  }

  setKeywordsReportState(state: KeywordsReportState): Promise<void> {
    return this.writeReport('keywordsReportState', state);
  }

  private async readReport<T extends ReportState>(name: string): Promise<T | undefined> {
    const state = await this.read<T>(name);
    return state && { ...state, startDate: new Date(state.startDate), endDate: new Date(state.endDate) };
  }

  /** The days of the calendar, wherever the machine is on the next visit. */
  private writeReport(name: string, state: ReportState): Promise<void> {
    const [startDate, endDate] = [state.startDate, state.endDate].map((date) =>
      lightFormat(date, "yyyy-MM-dd'T'HH:mm:ss.SSS"),
    );
    return this.write(name, { ...state, startDate, endDate });
  }

  /** One after the other, as each begins with what the one before has stored. */
  private update(name: string, part: object): Promise<void> {
    const update = this.lastUpdate.then(async () => this.write(name, { ...(await this.read(name)), ...part }));
    this.lastUpdate = update.catch(() => undefined);
    return update;
  }

  private async read<T extends object>(name: string): Promise<T | undefined> {
    const { userId } = await this.permissionsService.getPermissionsAsync();
    return readStored<T>(await this.userSettingsService.getSetting(userId, name));
  }

  private async write(name: string, state: object): Promise<void> {
    const { userId } = await this.permissionsService.getPermissionsAsync();
    await this.userSettingsService.saveSetting(userId, name, JSON.stringify(state));
  }
}
