import { inject, Service } from '@angular/core';
import type { DialogOptions } from '../dialog-records';
import { DialogService } from '../dialog-service';
import type { HubspotFormData } from './vlm-hubspot-form-dialog';
import { VlmHubspotFormDialogComponent } from './vlm-hubspot-form-dialog';
import type { HubspotScheduleData } from './vlm-hubspot-schedule-dialog';
import { VlmHubspotScheduleDialogComponent } from './vlm-hubspot-schedule-dialog';

const options = (customClass?: string): Partial<DialogOptions> => ({ size: 'xl', customClass, backButtonIndex: 15 });

/** Shows a meetings page or a form of HubSpot's, and waits for nothing. */
@Service()
export class HubspotService {
  private readonly dialogService = inject(DialogService);

  showScheduleDialog(data: HubspotScheduleData, customClass?: string): void {
    void this.dialogService.ask(VlmHubspotScheduleDialogComponent, data, options(customClass));
  }

  showFormDialog(data: HubspotFormData, customClass?: string): void {
    void this.dialogService.ask(VlmHubspotFormDialogComponent, data, options(customClass));
  }
}
