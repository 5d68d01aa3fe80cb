/*
 * Converts the account's records between the server's shape and the one the pages work with. Dates
 * go through the date service, and the contact phones go through one shared helper that takes the
 * direction as a function. Nothing is kept between calls, so the methods can be called in any
 * order.
 */
import { inject, Service } from '@angular/core';
import { format } from 'date-fns';
import { StringUtilService } from '../../../core/text/string-util-service';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { AccountContacts, AccountUsage, RecentUsage, UsageByDashboard } from '../account-records';
import type { AccountContactsDto, AccountUsageDto, RecentUsageDto, UsageByDashboardDto } from './account-dto';

/**
 * The contact fields that are reformatted on the way in and out; every other contact field passes
 * through unchanged.
 */
const phoneFields = ['mainContactPhoneNumber', 'billingContactPhoneNumber', 'technicalContactPhoneNumber'] as const;

/** Turns the server's records of the account into the client's and back. */
@Service()
export class AccountMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly stringUtilService = inject(StringUtilService);

  mapUsage(r: AccountUsageDto): AccountUsage {
    return {
      billingPeriodStart: this.dateTimeService.convertFromDateTimeDTO(r.billingPeriodStart),
      billingPeriodEnd: this.dateTimeService.convertFromDateTimeDTO(r.billingPeriodEnd),
      textsInPlan: r.textsInPlan,
      textsUsedInPeriod: r.textsUsedInPeriod,
      dashboards: r.dashboards,
      textsSent: r.textsSent,
      textsReceived: r.textsReceived,
    };
  }

  mapRecentUsage(r: RecentUsageDto): RecentUsage {
    // Parsed in the order start, end: the first stays a date, by which the list can be sorted, and
    // both are joined into the readable text.
    const period = [r.billingPeriodStart, r.billingPeriodEnd].map((date) =>
      this.dateTimeService.convertFromDateTimeDTO(date),
    );
    return {
      billingPeriodStart: period[0],
      billingPeriod: period.map((date) => format(date, 'MMM dd, yyyy')).join(' – '),
      totalTexts: r.totalTexts,
      totalReceivedTexts: r.totalReceivedTexts,
      totalSentTexts: r.totalSentTexts,
      totalMMS: r.totalMMS,
    };
  }

  mapUsageByDashboard(r: UsageByDashboardDto): UsageByDashboard {
    // A null dateDeleted reaches the date service as it is.
    return { ...r, dateDeleted: this.dateTimeService.convertFromDateTimeDTO(r.dateDeleted) };
  }

  mapAccountContacts(r: AccountContactsDto): AccountContacts {
    return this.mapPhones(r, (phone) => this.stringUtilService.prettyFormatPhoneNumber(phone));
  }

  mapAccountContactsRequest(r: AccountContacts): AccountContactsDto {
    // Undoes the display format by keeping digits only: '(555) 010-2000' becomes '5550102000'.
    return this.mapPhones(r, (phone) => phone.replace(/\D/g, ''));
  }

  private mapPhones<T extends AccountContactsDto>(contacts: T, map: (phone: string) => string): T {
    // A missing phone counts as an empty text, so the mapping function gets a string in either
    // direction.
    const phones = phoneFields.map((field) => [field, map(contacts[field] ?? '')]);
    return { ...contacts, ...Object.fromEntries(phones) };
  }
}
