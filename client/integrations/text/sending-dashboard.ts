import { Component, computed, inject, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { fieldsOfForm } from '../../kit/inputs/control/submitted-form';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Asks which dashboard sends the texts of an integration. */
@Component({
  selector: 'vlm-sending-dashboard',
  imports: [FormsModule, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
      name="sender"
      label="Which dashboard should send this message?"
      titleField="descriptionOrPhone"
      required
      errorText="*Required field"
      [items]="permissionsService.permissions?.phoneNumbers"
      [ngModel]="dashboard()"
      (ngModelChange)="locationId.set($event.id)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  viewProviders: [fieldsOfForm],
})
export class SendingDashboard {
  readonly locationId = model.required<LocationId | null | undefined>();

  protected readonly permissionsService = inject(PermissionsService);
  /** One that this user can't see has no name here, and yet stays until another one is chosen. */
  protected readonly dashboard = computed(() => {
    const id = this.locationId();
    return id ? (this.permissionsService.getLocationById(id) ?? { id, descriptionOrPhone: '(Select)' }) : undefined;
  });
}
