import { signal } from '@angular/core';
import type { P2pCampaignMergeField } from '../../campaign-records';
import { CampaignRequest } from '../../wizard/campaign-request';
import type { VanList } from '../van-list';

/** What VoteBuilder knows of every voter, at the usual length. */
const mergeFields: readonly P2pCampaignMergeField[] = [
  { fieldName: 'FirstName', caption: 'First Name', averageLength: 10 },
  { fieldName: 'LastName', caption: 'Last Name', averageLength: 10 },
  { fieldName: 'FullName', caption: 'Full Name', averageLength: 20 },
];

/** A campaign to the people on a list in VoteBuilder. */
export class VanCampaignRequest extends CampaignRequest {
  readonly listId: number;
  readonly vanListName: string;
  readonly totalRecipients;
  readonly mergeFields = signal(mergeFields);

  constructor(locationId: LocationId, { savedListId, name, listCount }: VanList) {
    super(locationId);
    this.listId = savedListId;
    this.vanListName = name;
    this.totalRecipients = signal(listCount);
  }
}
