import type { ZipwhipMigratedServerEvent } from '../../session/events/server-event-dto';
import type { ZipWhipFileImported } from '../../session/events/server-event-records';

export type MigrationState = ZipWhipFileImported['status'];

export interface ZipwhipImportRequest {
  username: string;
  password: string;
  locationId: LocationId;
}

/** How far the migration by a login is, counted as its events count. */
export interface ZipwhipIntegrationDto extends ZipwhipMigratedServerEvent {
  status: MigrationState;
  startedDateTime?: string | null;
  updatedDateTime?: string | null;
}

/** The import of one kind of file. */
export interface ZipwhipFileImport {
  /** Names the file in events. */
  blobId?: string | null;
  status: MigrationState;
  totalRecords: number;
  currentMigratedRecords: number;
}

export interface ZipwhipUploadResults {
  contacts: ZipwhipFileImport;
  groups: ZipwhipFileImport;
  messages: ZipwhipFileImport;
  startedDateTime?: string | null;
  updatedDateTime?: string | null;
}
