/*
 * Translates between the shapes of the server and those the portal works with. On the way in, date
 * texts become dates, numbers get a formatted spelling and the delivery rate becomes whole per
 * cents. On the way out, a form is cut down to the fields that the request knows. It only copies
 * and converts, so the objects handed in stay unchanged.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import { phoneNumberTypes } from '../../admin-account-records';
import { formatPhoneNumber } from '../../../core/format-phone-number';
import type {
  AdminAccountDashboard,
  AdminAccountDashboardDetails,
  AdminDashboardForm,
} from '../admin-account-dashboard';
import type {
  AdminAccountDashboardDetailsDto,
  AdminAccountDashboardDto,
  CreateDashboardRequest,
  UpdateDashboardRequest,
} from './admin-account-dashboards-dto';

@Service()
export class AdminAccountDashboardsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminAccountDashboard(dto: AdminAccountDashboardDto): AdminAccountDashboard {
    // The order of the spreads matters: the converted dates have the same names as the texts in
    // `dto` and must come after it to replace them.
    return {
      ...dto,
      ...this.mapNumberAndDates(dto),
      phoneNumberTypeDesc: phoneNumberTypes.find(({ id }) => id === dto.phoneNumberType)?.name,
    };
  }

  mapAdminAccountDashboardDetails(dto: Answered<AdminAccountDashboardDetailsDto>): AdminAccountDashboardDetails {
    // A fraction of 0.984 makes 98.4 and so 98. The rounded figure is for show and can't be turned
    // back into the exact fraction.
    const deliveryRate = Math.round(dto.deliveryRate * 100);
    // Users left out of the answer become an empty list, so the details can be shown without a
    // check.
    return { ...dto, ...this.mapNumberAndDates(dto), deliveryRate, users: dto.users ?? [] };
  }

  mapCreateDashboardReq(accountId: number, form: AdminDashboardForm, requestUid: string): CreateDashboardRequest {
    return { accountId, dashboard: form.description, ...this.mapSettings(form), requestUid };
  }

  mapUpdateDashboardReq(id: LocationId, form: AdminDashboardForm): UpdateDashboardRequest {
    const { description, resolveConversationByApiMessage, authViaMerchantId } = form;
    return { id, description, ...this.mapSettings(form), resolveConversationByApiMessage, authViaMerchantId };
  }

  /**
   * Names each field instead of spreading the form. A form made by `formOf` still carries the
   * whole record at run time, with its users and figures, and a spread would send all of that
   * along.
   */
  private mapSettings(form: AdminDashboardForm) {
    return {
      phoneNumber: form.phoneNumber,
      phoneNumberStatusId: form.phoneNumberStatusId,
      carrierId: form.carrierId,
      phoneNumberTypeId: form.phoneNumberTypeId,
      p2PEnabled: form.p2PEnabled,
      apiMessagesInQueue: form.apiMessagesInQueue,
      groupMessagesInQueue: form.groupMessagesInQueue,
      stopMessage: form.stopMessage,
    };
  }

  /**
   * Shared by list and details, so both show a number and its dates alike. It asks for just the
   * three fields it reads, as the details lack `isDeleted` and would not fit the full type.
   */
  private mapNumberAndDates(dto: Pick<AdminAccountDashboardDto, 'phoneNumber' | 'dateCreated' | 'dateDeleted'>) {
    return {
      formattedPhoneNumber: formatPhoneNumber(dto.phoneNumber),
      dateCreated: this.dateTimeService.convertFromDateTimeDTO(dto.dateCreated),
      dateDeleted: this.dateTimeService.convertFromDateTimeDTO(dto.dateDeleted),
    };
  }
}
