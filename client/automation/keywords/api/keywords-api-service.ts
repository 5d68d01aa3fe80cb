/*
 * Sends requests about keywords through AuthApiService and turns the records in the replies into
 * StoredKeyword by way of KeywordsMapService. Creating and updating send form data rather than
 * JSON, because files travel with the fields, and both fill it through append. Errors are not
 * caught here, so they reach the caller.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { EditKeywordModel, StoredKeyword } from '../keyword';
import type { KeywordDto } from './keyword-dto';
import { KeywordsMapService } from './keywords-map-service';

/** With the id of a dashboard or, for a single one, its own. */
const keywords = 'keywords';
const keyword = 'keyword';

/** Reads and changes a dashboard's keywords. */
@Service()
export class KeywordsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(KeywordsMapService);

  async getKeywords(locationId: LocationId): Promise<StoredKeyword[]> {
    return this.mapService.mapKeywords(await this.authApiService.get<KeywordDto[]>([keywords, locationId]));
  }

  async getKeywordById(id: number): Promise<StoredKeyword> {
    return this.mapService.mapDtoToKeyword(await this.authApiService.get<KeywordDto>([keyword, id]));
  }

  /** The dashboard's keyword that has this key already, if any. */
  async getKeyword(locationId: LocationId, key: string): Promise<StoredKeyword | undefined> {
    // A free key is answered without a record, which becomes undefined here.
    const found = await this.authApiService.get<KeywordDto | null>([keyword, 'check'], { locationId, keyword: key });
    return found ? this.mapService.mapDtoToKeyword(found) : undefined;
  }

  async createKeyword(editing: EditKeywordModel): Promise<StoredKeyword> {
    const form = new FormData();
    // A new keyword names its dashboard, while an update names just its id.
    form.append('locationId', String(editing.keyword.locationId));
    this.append(form, editing);
    return this.mapService.mapDtoToKeyword(await this.authApiService.post<KeywordDto>(keyword, form));
  }

  async updateKeyword(editing: EditKeywordModel & { keyword: StoredKeyword }): Promise<StoredKeyword> {
    const { id } = editing.keyword;
    const form = new FormData();
    form.append('id', String(id));
    this.append(form, editing, editing.removedAttachments);
    return this.mapService.mapDtoToKeyword(await this.authApiService.put<KeywordDto>([keyword, id], form));
  }

  deleteKeyword(id: number): Promise<unknown> {
    return this.authApiService.delete([keyword, id]);
  }

  /** The files come last. */
  private append(form: FormData, editing: EditKeywordModel, removed?: EditKeywordModel['removedAttachments']): void {
    const { key, response, sendResponse } = editing.keyword;
    form.append('keywordValue', key);
    form.append('response', response);
    // Form data holds text, so the flag travels as the word true or false.
    form.append('sendResponse', String(sendResponse));
    // Left out when creating. An update that removes nothing sends an empty string; one that
    // removes 4 and 9 sends 4,9.
    if (removed) form.append('removingAttachmentIds', removed.map(({ id }) => id).join(','));
    // Repeats one field name, with an entry for each file.
    for (const { blob } of editing.addedAttachments) form.append('attachments', blob);
  }
}
