/**
 * Describes a cleaning and a page of them as the API sends them, with times as UTC text and the
 * status as a number.
 */
export interface AdminListCleaningDto {
  id: number;
  userId: number;
  userName: string;
  createdAtUtc: string;
  completeAtUtc?: string | null;
  filename: string;
  /** 0 created, 1 in progress, 2 complete. */
  status: number;
  totalRecordsNumber: number;
  updatedRecordsNumber: number;
  notFoundRecordsNumber: number;
  invalidRecordsNumber: number;
}

export interface AdminListCleaningPageDto {
  count: number;
  collection: AdminListCleaningDto[];
}
