import type { Type } from '@angular/core';
import { inject, Service } from '@angular/core';
import type { DialogBase } from '../dialog-base';
import { DialogService } from '../dialog-service';
import type { HubspotFormData } from './vlm-hubspot-form-dialog';
import { VlmHubspotFormDialogComponent } from './vlm-hubspot-form-dialog';
import type { HubspotScheduleData } from './vlm-hubspot-schedule-dialog';
import { VlmHubspotScheduleDialogComponent } from './vlm-hubspot-schedule-dialog';

/** Shows a meetings page or a form of HubSpot's, and waits for nothing. */
@Service()
export class HubspotService {
  private readonly dialogService = inject(DialogService);

  showScheduleDialog(data: HubspotScheduleData, customClass?: string): void {
    this.show(VlmHubspotScheduleDialogComponent, data, customClass);
  }

  showFormDialog(data: HubspotFormData, customClass?: string): void {
    this.show(VlmHubspotFormDialogComponent, data, customClass);
  }

  private show(component: Type<DialogBase> & { modalIdentifier: string }, data: unknown, customClass = ''): void {
    void this.dialogService.showDialog(component, component.modalIdentifier, data, {
      customClass: `vlm-main-dialog-theme2 vlm-middle800-dialog-theme ${customClass}`.trim(),
      backButtonIndex: 15,
    });
  }
}
