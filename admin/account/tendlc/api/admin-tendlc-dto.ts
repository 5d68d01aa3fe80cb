/** A company that the carriers' registry knows, or is to know. */
export interface AdminTenDlcBrandDto {
  /** The registry's. */
  id: string;
  companyId: number;
  date: string;
  brandName: string;
  isCompanyCompleted: boolean;
  tenDLCBrandVerificationStatusId: number;
  campaigns: AdminTenDlcCampaignDto[];
}

/** What it texts for. */
export interface AdminTenDlcCampaignDto {
  /** The registry's. */
  id: string;
  campaignId: number;
  useCaseId?: number | null;
  tenDlcVerticalId?: number | null;
  date: string;
  throughput: number;
  dashboardCount: number;
  isUseCaseCompleted: boolean;
  tenDLCCampaignVerificationStatusId: number;
}
