/*
 * Lists past cleanings, uploads new lists and fetches results. Answers about the history pass
 * through the map service, while an upload gives back nothing but its success or failure. A
 * download differs from the other calls in that it carries the token in its address and goes
 * through the file download service.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import { FileDownloadService } from '@client/core/api/file-download-service';
import type { AdminListCleaningPage, ChosenList } from '../admin-list-cleaning';
import type { AdminListCleaningPageDto } from './admin-list-cleaning-dto';
import { AdminListCleaningMapService } from './admin-list-cleaning-map-service';

const paths = {
  listCleanings: 'adminportal/listcleanings',
  download: 'adminportal/listcleanings/download',
} as const;

@Service()
export class AdminListCleaningApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly fileDownloadService = inject(FileDownloadService);
  private readonly adminListCleaningMapService = inject(AdminListCleaningMapService);

  /** Pages count from 0. */
  async getListCleanings(page: number, pageSize: number): Promise<AdminListCleaningPage> {
    const answer = await this.authApiService.get<AdminListCleaningPageDto>(paths.listCleanings, { page, pageSize });
    return this.adminListCleaningMapService.mapAdminListCleanings(answer);
  }

  async uploadLists(lists: readonly ChosenList[]): Promise<void> {
    const form = new FormData();
    // All lists go in one request under the same two field names. Files and ids belong together
    // only by their position, so both must be appended in the same turn of the loop.
    for (const { file, requestUid } of lists) {
      form.append('file', file);
      form.append('requestUid', requestUid);
    }
    await this.authApiService.post(paths.listCleanings, form);
  }

  /** Saves the cleaned list on the user's machine. */
  async getListCleaningResult(id: number): Promise<void> {
    // The token is awaited before the address is built, and URLSearchParams escapes it.
    const query = new URLSearchParams({ targetFile: 'output', token: await this.authApiService.getToken() });
    // For id 7 the address ends in listcleanings/download/7?targetFile=output&token= and the
    // token.
    await this.fileDownloadService.createRequest(`${this.authApiService.url([paths.download, id])}?${query}`);
  }
}
