import { Component, computed, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Asks which dashboard sends the texts of an integration. */
@Component({
  selector: 'vlm-sending-dashboard',
  imports: [FormsModule, VlmErrorsSlot, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
      label="Which dashboard should send this message?"
      titleField="descriptionOrPhone"
      required
      [items]="permissionsService.permissions?.phoneNumbers"
      [supressErrors]="!isSubmitted()"
      [ngModel]="dashboard()"
      (ngModelChange)="locationId.set($event.id)"
    >
      <ng-template vlmErrorsSlot>*Required field</ng-template>
    </vlm-md-dropdown>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class SendingDashboard {
  readonly locationId = model.required<LocationId | null | undefined>();
  readonly isSubmitted = input(false);

  protected readonly permissionsService = inject(PermissionsService);
  /** One that this user can't see has no name here, and yet stays until another one is chosen. */
  protected readonly dashboard = computed(() => {
    const id = this.locationId();
    return id ? (this.permissionsService.getLocationById(id) ?? { id, descriptionOrPhone: '(Select)' }) : undefined;
  });
  readonly isValid = computed(() => Boolean(this.locationId()));
}
