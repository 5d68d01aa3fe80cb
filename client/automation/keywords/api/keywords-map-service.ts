/*
 * Converts keyword records from the server field by field, renaming some of them and turning the
 * date texts into Date values or null with DateTimeService. Both methods make new objects and
 * leave the record as it was.
 */
import { inject, Service } from '@angular/core';
import { AttachmentsMapService } from '../../../business/media/attachments-map-service';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { StoredKeyword } from '../keyword';
import type { KeywordDto } from './keyword-dto';

/** Turns the server's records of keywords into the client's. */
@Service()
export class KeywordsMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dateTimeService = inject(DateTimeService);

  mapKeywords(list: Answered<KeywordDto[]>): StoredKeyword[] {
    // No answer counts as an empty list.
    return (list ?? []).map((r) => this.mapDtoToKeyword(r));
  }

  /**
   * Null for deletedByUserName becomes undefined, and missing attachments an empty array, so
   * callers can go through them without a check.
   */
  mapDtoToKeyword(r: Answered<KeywordDto>): StoredKeyword {
    return {
      id: r.id,
      key: r.keywordValue,
      response: r.response,
      subscribersCount: r.subscribersCount,
      created: this.dateTimeService.convertFromDateTimeDTO(r.dateCreated),
      deleted: this.dateTimeService.convertFromDateTimeDTO(r.dateDeleted),
      groupId: r.groupId,
      locationId: r.locationId,
      createdBy: r.createdByUserName,
      deletedBy: r.deletedByUserName ?? undefined,
      sendResponse: r.sendResponse,
      attachments: (r.attachments ?? []).map((item) => this.attachmentsMapService.mapAttachmentModel(item)),
    };
  }
}
