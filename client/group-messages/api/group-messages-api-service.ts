import { inject, Service } from '@angular/core';
import type {
  GroupMessageDetails,
  GroupMessageRecipientFilter,
  ScheduledGroupMessageDetail,
  UploadedMergeData,
} from '../../business/group-messages/group-message-records';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { GroupMessageRequest } from '../wizard/group-message-request';
import type {
  CollectionDto,
  GroupMessageDetailsDto,
  GroupMessageExcludedRecipientDto,
  GroupMessageItemDto,
  GroupMessagesPageDto,
  ScheduledGroupMessageDetailDto,
  ScheduledGroupMessagesPageDto,
  UploadedMergeDataDto,
} from './group-messages-dto';
import type {
  GroupMessageExcludedRecipientsPage,
  GroupMessageItemsPage,
  GroupMessagesPage,
  ScheduledGroupMessagesPage,
} from './group-messages-map-service';
import { GroupMessagesMapService } from './group-messages-map-service';

/** Above the ids of group messages. */
const root = 'group-messages';
const paths = {
  scheduled: `${root}/scheduled`,
  merge: `${root}/merge`,
  recipientList: `${root}/recipient-list`,
  mergeData: `${root}/merge-data`,
};

type Direction = 'asc' | 'desc';

function formOf(file: File): FormData {
  const form = new FormData();
  form.append('file', file);
  return form;
}

/** Sends, schedules and cancels texts to many, and reads what became of them. Pages count from 1. */
@Service()
export class GroupMessagesApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(GroupMessagesMapService);

  async getGroupMessages(locationId: LocationId, page: number, pageSize: number): Promise<GroupMessagesPage> {
    return this.mapService.mapGroupMessagesData(
      await this.authApiService.get<GroupMessagesPageDto>(root, { locationId, page, pageSize }),
    );
  }

  async getScheduledGroupMessages(
    locationId: LocationId,
    page: number,
    pageSize: number,
  ): Promise<ScheduledGroupMessagesPage> {
    return this.mapService.mapScheduledGroupMessage(
      await this.authApiService.get<ScheduledGroupMessagesPageDto>(paths.scheduled, { locationId, page, pageSize }),
    );
  }

  async getScheduledGroupMessageDetail(id: number): Promise<ScheduledGroupMessageDetail> {
    return this.mapService.mapScheduledGroupMessageDetail(
      await this.authApiService.get<ScheduledGroupMessageDetailDto>([paths.scheduled, id]),
    );
  }

  async getGroupMessageDetails(id: number): Promise<GroupMessageDetails> {
    return this.mapService.mapGroupMessageDetails(await this.authApiService.get<GroupMessageDetailsDto>([root, id]));
  }

  /** A size of 0 asks for all of them. */
  async getGroupMessageItems(
    id: number,
    page: number,
    pageSize: number,
    orderBy: string,
    direction: Direction,
    filter?: GroupMessageRecipientFilter,
  ): Promise<GroupMessageItemsPage> {
    const query = { page, pageSize, orderBy, direction, filter };
    return this.mapService.mapGroupMessageItemsData(
      await this.authApiService.get<CollectionDto<GroupMessageItemDto>>([root, id, 'recipients'], query),
    );
  }

  /** A size of 0 asks for all of them. */
  async getGroupMessageExcludedRecipients(
    id: number,
    page: number,
    pageSize: number,
    orderBy: string,
    direction: Direction,
  ): Promise<GroupMessageExcludedRecipientsPage> {
    const query = { page, pageSize, orderBy, direction };
    return this.mapService.mapGroupMessageExcludedRecipientData(
      await this.authApiService.get<CollectionDto<GroupMessageExcludedRecipientDto>>([root, id, 'excluded'], query),
    );
  }

  /** What has not gone out yet, will not. */
  cancelGroupMessage(id: number): Promise<unknown> {
    return this.authApiService.delete([root, id]);
  }

  sendGroupMessage(request: GroupMessageRequest): Promise<unknown> {
    return this.authApiService.post(root, this.mapService.mapSendGroupMessageRequest(request));
  }

  /** Refused once the scheduled message has gone out. */
  editGroupMessage(id: number, request: GroupMessageRequest): Promise<unknown> {
    return this.authApiService.put([paths.scheduled, id], this.mapService.mapSendGroupMessageRequest(request));
  }

  sendGroupMergeMessage(request: GroupMessageRequest): Promise<unknown> {
    return this.authApiService.post(paths.merge, this.mapService.mapSendGroupMergeMessageRequest(request));
  }

  editGroupMergeMessage(id: number, request: GroupMessageRequest): Promise<unknown> {
    return this.authApiService.put([paths.merge, id], this.mapService.mapSendGroupMergeMessageRequest(request));
  }

  /** The telephone numbers that stand in a file. */
  async uploadRecipients(file: File): Promise<string[]> {
    return (await this.authApiService.post<string[]>(paths.recipientList, formOf(file))) ?? [];
  }

  /** A sheet whose first column holds telephone numbers, the others values for the text. */
  async uploadMergeData(file: File): Promise<UploadedMergeData> {
    return this.mapService.mapUploadedMergeData(
      await this.authApiService.post<UploadedMergeDataDto>(paths.mergeData, formOf(file)),
    );
  }
}
