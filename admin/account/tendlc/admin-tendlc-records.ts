import type { AdminTenDlcBrandDto, AdminTenDlcCampaignDto } from './api/admin-tendlc-dto';

/** A company that is registered with the carriers. */
export interface AdminTenDlcBrand extends Omit<AdminTenDlcBrandDto, 'date' | 'campaigns'> {
  date: Date | null;
  status: string;
  campaigns: AdminTenDlcCampaign[];
  campaignsCount: number;
}

/** What it texts for. */
export interface AdminTenDlcCampaign extends Omit<AdminTenDlcCampaignDto, 'date' | 'useCaseId' | 'tenDlcVerticalId'> {
  useCase: string;
  vertical: string;
  date: Date | null;
  status: string;
}

// The ids are the registry's, and so are the words.

export const notSubmittedId = 1;

export const brandStatuses = [
  { id: notSubmittedId, name: 'Not Submitted' },
  { id: 2, name: 'Submitted' },
  { id: 3, name: 'Verified' },
  { id: 4, name: 'Unverified' },
  { id: 5, name: 'Vetted_Verified' },
];

export const campaignStatuses = [
  { id: notSubmittedId, name: 'Not Submitted' },
  { id: 2, name: 'Campaign Add' },
  { id: 3, name: 'Campaign Share Accept' },
  { id: 4, name: 'Campaign Share Delete' },
  { id: 5, name: 'Campaign DCA Complete' },
];
