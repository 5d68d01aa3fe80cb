/*
 * Converts the brand rows of an account, with the campaigns inside them, into the records for
 * display. Dates go through the date service, and numeric ids are looked up as names in fixed
 * tables. One call for a brand converts its campaigns too.
 */
import { inject, Service } from '@angular/core';
import { tenDLCVerticals, useCaseDefinitions } from '@client/business/registration/tendlc-tables';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import type { AdminTenDlcBrand, AdminTenDlcCampaign } from '../admin-tendlc-records';
import { brandStatuses, campaignStatuses } from '../admin-tendlc-records';
import type { AdminTenDlcBrandDto, AdminTenDlcCampaignDto } from './admin-tendlc-dto';

/**
 * An id that is null, missing or not in the table gives an empty text instead of an error: in
 * `brandStatuses`, 3 gives 'Verified' and 9 gives ''.
 */
const nameOf = (table: readonly { id: number; name: string }[], id?: number | null) =>
  table.find((row) => row.id === id)?.name ?? '';

/** Reads the rows of an account's registration. */
@Service()
export class AdminTendlcMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminTenDLCBrand(dto: Answered<AdminTenDlcBrandDto>): AdminTenDlcBrand {
    // An answer without campaigns gives an empty list and a count of 0.
    const campaigns = (dto.campaigns ?? []).map((campaign) => this.mapAdminTenDLCCampaign(campaign));
    return {
      ...dto,
      date: this.dateTimeService.convertFromDateTimeDTO(dto.date),
      status: nameOf(brandStatuses, dto.tenDLCBrandVerificationStatusId),
      campaigns,
      campaignsCount: campaigns.length,
    };
  }

  /**
   * Both ids are taken out of the rest, so the record carries only their names. The status id
   * stays beside its name.
   */
  mapAdminTenDLCCampaign({ useCaseId, tenDlcVerticalId, ...dto }: AdminTenDlcCampaignDto): AdminTenDlcCampaign {
    return {
      ...dto,
      useCase: nameOf(useCaseDefinitions, useCaseId),
      vertical: nameOf(tenDLCVerticals, tenDlcVerticalId),
      date: this.dateTimeService.convertFromDateTimeDTO(dto.date),
      status: nameOf(campaignStatuses, dto.tenDLCCampaignVerificationStatusId),
    };
  }
}
