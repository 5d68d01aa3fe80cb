import { inject, Service } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { Location } from '../permissions/permissions';
import { PermissionsService } from '../permissions/permissions-service';
import { MessageComposer } from './message-composer';

/** Leads from a bare telephone number to its conversation, or to a new message where there is none. */
@Service()
export class PhoneNumberNavigationService {
  private readonly permissionsService = inject(PermissionsService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messageComposer = inject(MessageComposer);
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);

  async changeScreenByPhoneNumber(phoneNumber: string, dashboardId?: LocationId, options?: unknown): Promise<void> {
    this.dialogService.closeAll();
    if (dashboardId && !(await this.permissionsService.setCurrentLocationId(dashboardId))) return;
    const dashboard = this.permissionsService.selectedLocation;
    if (dashboard) void this.loadAndNavigate(phoneNumber, dashboard, options);
  }

  async loadAndNavigate(phoneNumber: string, dashboard: Location, options?: unknown): Promise<void> {
    const [contact] = await this.lookupApiService.getContactsLookup(dashboard.id, phoneNumber);
    if (contact?.contactId) this.navigationService.navigateToThread(contact.contactId);
    else void this.messageComposer.composeMessage({ phoneNumber }, options);
  }
}
