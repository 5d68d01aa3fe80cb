/*
 * Sends export requests and reads the export history, with the map service between the callers'
 * types and those of the API. Starting an export posts a mapped body and passes the answer on as
 * it is, while the history is fetched first and mapped afterwards.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type { ContactColumn } from '../../contact-column';
import type { ContactsFilter } from '../../filter/contacts-filter';
import type { ContactsExportHistoryDataDto } from './contacts-export-dto';
import type { ContactsExportHistoryData } from './contacts-export-map-service';
import { ContactsExportMapService } from './contacts-export-map-service';

const paths = contactsApiPaths;

/** Starts an export of contacts, and reads which there have been. */
@Service()
export class ContactsExportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactsExportMapService);

  exportContacts(
    locationId: LocationId,
    filter: ContactsFilter,
    searchText: string | null,
    sortingField: string,
    sortingType: 'asc' | 'desc',
    options: ContactColumn[],
  ): Promise<unknown> {
    // The mapper takes the sorting before the search text, the other way round from this method,
    // so the arguments must not be passed on in their own order.
    const body = this.mapService.mapRequest(locationId, filter, sortingField, sortingType, searchText, options);
    return this.authApiService.contactsExport.post(paths.export, body);
  }

  /** Pages are counted from 0. */
  async getExportHistory(phoneId: LocationId, pageNum: number, pageSize: number): Promise<ContactsExportHistoryData> {
    // The names become the query's parameters, so renaming one changes the request. The location's
    // id travels as phoneId.
    const query = { phoneId, pageNum, pageSize };
    return this.mapService.mapContactsExportHistoryData(
      await this.authApiService.get<ContactsExportHistoryDataDto>(paths.exportHistory, query),
    );
  }
}
