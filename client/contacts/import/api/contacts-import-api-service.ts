/*
 * Carries the requests of the contacts import to the server and passes the answers through the map
 * service. An import takes two calls: one of the store methods uploads the contacts and yields a
 * blobId, and startContactsImport then refers to that upload by it. The history methods read
 * earlier imports, as a page or one by one. Errors aren't caught here, so they reach the caller.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type {
  ColumnMappingDto,
  ContactsImportHistoryDataDto,
  ContactsImportHistoryDetailDto,
  UploadedDetailedImportDto,
  UploadedQuickImportDto,
} from './contacts-import-dto';
import type {
  ContactsImportHistoryData,
  ContactsImportHistoryDetail,
  UploadedDetailedImportData,
  UploadedQuickImportData,
} from './contacts-import-map-service';
import { ContactsImportMapService } from './contacts-import-map-service';

const { detailedImport, importHistory, quickImport, startImport } = contactsApiPaths;

/** Stores a sheet of contacts on the server, starts its import, and reads what became of earlier ones. */
@Service()
export class ContactsImportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactsImportMapService);

  /** Pages are counted from 0. */
  async getImportHistory(phoneId: LocationId, pageNum: number, pageSize: number): Promise<ContactsImportHistoryData> {
    // The server knows the location's id as phoneId, here and in the forms below.
    const query = { phoneId, pageNum, pageSize };
    return this.mapService.mapContactsImportHistoryData(
      await this.authApiService.get<ContactsImportHistoryDataDto>(importHistory, query),
    );
  }

  async getImportHistoryDetail(id: number): Promise<ContactsImportHistoryDetail> {
    return this.mapService.mapContactsImportHistoryDetail(
      await this.authApiService.get<ContactsImportHistoryDetailDto>([importHistory, id]),
    );
  }

  /** Takes either a file or a pasted text. */
  async storeQuickImportData(phoneId: LocationId, file?: File, rawText?: string): Promise<UploadedQuickImportData> {
    const form = new FormData();
    form.append('phoneId', String(phoneId));
    // A file wins if both are given; with neither, an empty text is sent.
    if (file) form.append('file', file);
    else form.append('rawText', rawText ?? '');
    return this.mapService.mapUploadedQuickImportData(
      await this.authApiService.post<UploadedQuickImportDto>(quickImport, form),
    );
  }

  /**
   * Unlike the quick upload, this one needs a file, and its answer also describes the columns,
   * from which the mappings are made.
   */
  async storeDetailedImportData(
    phoneId: LocationId,
    file: File,
    firstRowContainsHeader: boolean,
  ): Promise<UploadedDetailedImportData> {
    const form = new FormData();
    form.append('phoneId', String(phoneId));
    form.append('file', file);
    // Form fields hold text or files, so the flag travels as "true" or "false".
    form.append('firstRowContainsHeader', String(firstRowContainsHeader));
    return this.mapService.mapUploadedDetailedImportData(
      await this.authApiService.post<UploadedDetailedImportDto>(detailedImport, form),
    );
  }

  /**
   * The blobId must come from an earlier store call. The server's answer is handed on unmapped.
   */
  startContactsImport(
    phoneId: LocationId,
    blobId: string,
    groups: number[],
    tags: number[],
    columnMappings: ColumnMappingDto[] | undefined,
    updateDuplicates: boolean,
  ): Promise<unknown> {
    // Mappings may be undefined, as when no columns were matched; the request then carries an
    // empty list.
    const body = this.mapService.mapRequest(phoneId, blobId, groups, tags, columnMappings, updateDuplicates);
    return this.authApiService.post(startImport, body);
  }
}
