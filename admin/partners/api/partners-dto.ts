/*
 * Describes the server's answers about partners as they arrive, before AdminPartnersMapService
 * turns them into records. The main difference from the records is that dates are still text here.
 */
import type { UsageLineDto, UsageSummaryDto } from '../../core/usage/usage-dto';

export interface AdminPartnerDto {
  id: number;
  name: string;
  activeAccounts: number;
}

export interface AdminPartnerOverviewDto {
  id: number;
  name: string;
  /**
   * Text such as '2026-01-05T10:00:00', without a zone. The map service reads it as UTC.
   */
  signUpDate: string;
  status: string;
  mainContactFirstName: string;
  mainContactLastName: string;
  mainContactEmail: string;
  mainContactPhoneNumber: string;
  secondaryContactFirstName: string;
  secondaryContactLastName: string;
  secondaryContactEmail: string;
  secondaryContactPhoneNumber: string;
}

/**
 * Partners have no figures for the last billing period, so the usage tab shows three sums.
 */
export interface AdminPartnerUsageDto extends Omit<UsageSummaryDto, 'lastBillingPeriod'> {
  accounts: AdminPartnerAccountUsageDto[];
}

export interface AdminPartnerAccountUsageDto extends UsageLineDto {
  /**
   * The usage list builds the link to the account from this id.
   */
  accountId: number;
  accountName: string;
}

export interface AdminPartnerUsersDto {
  users: AdminPartnerUserDto[];
}

export interface AdminPartnerUserDto {
  firstName: string;
  lastName: string;
  email: string;
  dateCreated: string;
}
