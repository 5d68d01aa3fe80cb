import type { AdminListCleaningDto } from './api/admin-list-cleaning-dto';

export type ListCleaningStatus = 'Created' | 'In progress' | 'Complete' | 'Unknown';

/** A list that is still to be sent. */
export interface ChosenList {
  file: File;
  /** A second try, after its answer was lost, has it cleaned only once. */
  requestUid: string;
}

/** The cleaning of one list of telephone numbers. */
export interface AdminListCleaning extends Omit<AdminListCleaningDto, 'createdAtUtc' | 'completeAtUtc' | 'status'> {
  createdAtUtc: Date;
  /** None while it goes on. */
  completeAtUtc: Date | null;
  status: ListCleaningStatus;
}

export interface AdminListCleaningPage {
  /** On all pages. */
  count: number;
  collection: AdminListCleaning[];
}
