/*
 * Translates between the server's shapes and the records that the pages show. On the way in, dates
 * become Date objects and phone numbers are formatted; on the way out, contacts are cut down to
 * what their request takes, and so are settings. Contacts pass through the same private method in
 * both directions, with only the treatment of numbers exchanged. It keeps no state and sends
 * nothing itself.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { StringUtilService } from '@client/core/text/string-util-service';
import { DateTimeService } from '@client/core/time/date-time-service';
import { formatPhoneNumber } from '../../core/format-phone-number';
import { usagePeriods } from '../../core/usage/usage-line';
import type {
  AdminAccountContacts,
  AdminAccountIntegration,
  AdminAccountOverview,
  AdminAccountUsage,
} from '../admin-account-records';
import { contactFields } from '../admin-account-records';
import type {
  AdminAccountContactsDto,
  AdminAccountIntegrationsDto,
  AdminAccountUsageDto,
  AdminAccountOverviewDto,
  AdminAccountUpdateRequest,
} from './admin-account-dto';

@Service()
export class AdminAccountMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly stringUtilService = inject(StringUtilService);

  mapAdminAccountOverview(dto: AdminAccountOverviewDto): AdminAccountOverview {
    // The order matters: the raw answer comes first, and the mapped fields are laid over it. The
    // other way round, unformatted numbers and dates as text would win.
    return {
      ...dto,
      ...this.mapAdminAccountContacts(dto),
      contactPhoneNumber: formatPhoneNumber(dto.contactPhoneNumber),
      signUpDate: this.dateTimeService.convertFromUtcDateTimeDTO(dto.signUpDate),
      subscriptionCancelledDate: this.dateTimeService.convertFromDateTimeDTO(dto.subscriptionCancelledDate ?? null),
    };
  }

  mapAdminAccountContacts(dto: AdminAccountContactsDto): AdminAccountContacts {
    return this.mapContacts(dto, formatPhoneNumber);
  }

  mapAdminAccountUsage(dto: Answered<AdminAccountUsageDto>): AdminAccountUsage {
    // A period that is missing from the answer still gives a line with its description, since
    // spreading undefined adds nothing.
    const period = (name: keyof typeof usagePeriods) => ({ ...dto[name], description: usagePeriods[name] });
    return {
      currentPeriod: period('currentPeriod'),
      lastBillingPeriod: period('lastBillingPeriod'),
      sixMonthAvg: period('sixMonthAvg'),
      lifetime: period('lifetime'),
      dashboards: (dto.dashboards ?? []).map((line) => ({
        ...line,
        phoneNumber: formatPhoneNumber(line.phoneNumber),
      })),
    };
  }

  mapAdminAccountIntegrations({ integrations }: Answered<AdminAccountIntegrationsDto>): AdminAccountIntegration[] {
    return (integrations ?? []).map(({ name, startDate }) => ({
      name,
      startDate: this.dateTimeService.convertFromUtcDateTimeDTO(startDate),
    }));
  }

  /**
   * Callers may pass a whole account, which fits the parameter by its structure, so the fields are
   * picked one by one to keep dates, contacts and counts out of the request. An optional setting
   * that is forgotten here still compiles but is never sent. An undefined lock reason stays as a
   * key: JSON leaves it out of the body, yet in keepStored it overwrites the old reason, so the
   * account shows as unlocked.
   */
  mapAccountUpdateRequest(request: AdminAccountUpdateRequest): AdminAccountUpdateRequest {
    return {
      accountId: request.accountId,
      accountTypeId: request.accountTypeId,
      companyName: request.companyName,
      stopMessage: request.stopMessage,
      optedOutOfStopMessage: request.optedOutOfStopMessage,
      accountLockedReasonId: request.accountLockedReasonId,
      partnerId: request.partnerId,
      isVerified: request.isVerified,
      isSalesQualified: request.isSalesQualified,
      highDashboardCountAllowed: request.highDashboardCountAllowed,
      carrierId: request.carrierId,
    };
  }

  /** The contacts alone, each number as its digits. */
  mapContactsUpdateRequest(contacts: AdminAccountContacts): AdminAccountContactsDto {
    return this.mapContacts(contacts, (phoneNumber) =>
      this.stringUtilService.removeAllNonNumericCharacters(phoneNumber),
    );
  }

  /**
   * The result holds the account id and the contact fields alone, whatever else the given object
   * carries.
   */
  private mapContacts(
    contacts: AdminAccountContacts,
    mapNumber: (phoneNumber: string) => string,
  ): AdminAccountContacts {
    const values = contactFields.map((field) => {
      // A missing field becomes empty text, so mapNumber gets a string in any case.
      const value = contacts[field] ?? '';
      // Decided by the name: mainContactPhoneNumber goes through mapNumber, mainContactEmail stays
      // as it is.
      return [field, field.endsWith('PhoneNumber') ? mapNumber(value) : value];
    });
    // Object.fromEntries loses the names of the fields, hence the cast. The compiler therefore
    // does not notice a contact field that contactFields lacks.
    return { accountId: contacts.accountId, ...Object.fromEntries(values) } as AdminAccountContacts;
  }
}
