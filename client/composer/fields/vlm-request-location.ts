/*
 * Ties a switch to a boolean form value: the switch shows innerValue of the base class, and each
 * flip goes through request, which stores the new state and then reports it.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ValueAccessorBase } from '../../kit/inputs/control/value-accessor-base';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';

/** Whether a message asks its recipient for their location. */
@Component({
  selector: 'vlm-request-location',
  imports: [FormsModule, VlmSwitcher3],
  template: `
    <p>Ask your recipient to send you their location.</p>
    <vlm-switcher3 caption="Request Location" [ngModel]="innerValue" (ngModelChange)="request($event)" />
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-bottom: var(--space-3);
      color: var(--text-muted);
    }
  `,
})
export class VlmRequestLocation extends ValueAccessorBase<boolean> {
  protected request(isRequestLocation: boolean): void {
    // valueChanged gets no argument, so the new state must be in innerValue before the call.
    this.innerValue = isRequestLocation;
    this.valueChanged();
  }
}
