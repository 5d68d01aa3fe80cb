/*
 * Speaks to the campaign endpoints and leaves the translation of most records to the map service.
 * Lists and details are fetched and then mapped, while a new campaign is mapped before it is
 * posted. An upload takes several calls: the file is posted first, and the job is then asked about
 * or ended through an address that the caller passes in. Such an address is checked before a
 * request is built from it, and decides whether the request is signed.
 */
import { inject, Service } from '@angular/core';
import type { PagedData } from '../../core/api/api-messages';
import { AuthApiService } from '../../core/api/auth-api-service';
import type {
  NewP2pCampaign,
  P2pCampaignDetails,
  P2pCampaignListItem,
  P2pCampaignRecipient,
  P2pCampaignRecipientsPage,
  P2pCampaignUploadJob,
  P2pCampaignUploadKind,
  P2pCampaignUploadStatus,
  P2pCompletedCampaignListItem,
} from '../campaign-records';
import type {
  CampaignDetailsDto,
  CampaignListItemDto,
  CampaignsPageDto,
  CompletedCampaignListItemDto,
} from './campaigns-dto';
import { P2pCampaignsMapService } from './campaigns-map-service';
import { isServiceAddress } from './service-address';

/** Above the ids of campaigns. */
const root = 'p2p-campaigns';

type Direction = 'asc' | 'desc';

/** Creates campaigns, sends their texts one by one, and reads what became of them. Pages count from 0. */
@Service()
export class P2pCampaignsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(P2pCampaignsMapService);

  async getActiveCampaigns(
    locationId: LocationId,
    page: number,
    pageSize: number,
    search: string,
    orderBy: string,
    direction: Direction,
  ): Promise<PagedData<P2pCampaignListItem>> {
    // An empty search is handed on as undefined, not as a search for an empty text.
    const query = { locationId, page, pageSize, search: search || undefined, orderBy, direction };
    return this.mapService.mapPage(
      await this.authApiService.get<CampaignsPageDto<CampaignListItemDto>>([root, 'active'], query),
      (campaign) => this.mapService.mapListItem(campaign),
    );
  }

  async getCompletedCampaigns(
    locationId: LocationId,
    page: number,
    pageSize: number,
    search: string,
    orderBy: string,
    direction: Direction,
  ): Promise<PagedData<P2pCompletedCampaignListItem>> {
    // The same query as for active campaigns; the path and the mapping of the rows differ.
    const query = { locationId, page, pageSize, search: search || undefined, orderBy, direction };
    return this.mapService.mapPage(
      await this.authApiService.get<CampaignsPageDto<CompletedCampaignListItemDto>>([root, 'completed'], query),
      (campaign) => this.mapService.mapCompletedListItem(campaign),
    );
  }

  async getCampaignDetails(campaignId: number): Promise<P2pCampaignDetails> {
    return this.mapService.mapDetails(await this.authApiService.get<CampaignDetailsDto>([root, campaignId]));
  }

  async getCampaignRecipients(campaignId: number, page: number, pageSize: number): Promise<P2pCampaignRecipientsPage> {
    const answer = await this.authApiService.get<P2pCampaignRecipientsPage>([root, campaignId, 'recipients'], {
      page,
      pageSize,
    });
    // Recipients need no mapping, but a missing or null list becomes an empty one; the other
    // fields of the page stay as they came.
    return { ...answer, recipients: answer.recipients ?? [] };
  }

  /** Texts one recipient; whoever has been texted already, is not texted again. */
  sendMessage({ id }: P2pCampaignRecipient): Promise<unknown> {
    // Goes through p2pSend and a path of its own, not below the root of the campaigns; the
    // recipient's id is enough to name the text.
    return this.authApiService.p2pSend.post(['campaign-recipients', id, 'send']);
  }

  endCampaign(campaignId: number): Promise<unknown> {
    return this.authApiService.post([root, campaignId, 'end']);
  }

  /** Answers with the campaign's id. */
  createCampaign(campaign: NewP2pCampaign): Promise<number> {
    return this.authApiService.post(root, this.mapService.mapNewCampaign(campaign));
  }

  /** Begins to read a file of recipients. */
  uploadPhonesAndNames(locationId: LocationId, file: File, kind: P2pCampaignUploadKind): Promise<P2pCampaignUploadJob> {
    // A form's fields are texts or files, hence the String around the location. No content type is
    // set here, as the boundary between the parts is only known once the form is encoded.
    const form = new FormData();
    form.append('locationId', String(locationId));
    form.append('kind', kind);
    form.append('file', file);
    return this.authApiService.uploadCampaign.post('campaign-upload', form);
  }

  async checkUploadStatus(address: string): Promise<P2pCampaignUploadStatus> {
    // The check runs while the argument is worked out, so a refused address throws before a
    // request exists. As the method is async, the caller sees a rejected promise.
    return this.requestJob(this.authApiService.createGetRequest(this.checked(address)), address);
  }

  async terminateUpload(address: string): Promise<unknown> {
    // Ends the job by a POST, where asking for its status is a GET; the check and the choice of
    // the token are the same.
    return this.requestJob(this.authApiService.createPostRequest(this.checked(address)), address);
  }

  /** Only the service itself gets the user's token, wherever an answer may point. */
  private async requestJob<T>(request: ReturnType<AuthApiService['createGetRequest']>, address: string): Promise<T> {
    // Both ways yield a whole response, of which the caller gets the data alone.
    const response = isServiceAddress(address)
      ? await this.authApiService.request<T>(request)
      : await this.authApiService.requestUnauthorized<T>(request);
    return response.data;
  }

  private checked(address: string): string {
    if (!isServiceAddress(address) && URL.parse(address)?.protocol !== 'https:') {
      throw new Error('The address of the upload cannot be trusted.');
    }
    return address;
  }
}
