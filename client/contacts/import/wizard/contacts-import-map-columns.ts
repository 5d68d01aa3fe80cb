/*
 * Shows what a quick import has found and lets the user choose groups and tags before it runs. The
 * request is bound two ways through this step, from the wizard down to the membership component,
 * so choices made there land in the wizard's own request.
 */
import { Component, inject, model } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { ContactsImportMembership } from './contacts-import-membership';
import { LeftOutRows } from './left-out-rows';

/** Tells how many numbers were found, and asks which groups and tags they are for. */
@Component({
  selector: 'vlm-contacts-import-map-columns',
  imports: [ContactsImportMembership, LeftOutRows, NumberPipe, PluralPipe, dialogParts],
  template: `
    <vlm-dialog3-body>
      <vlm-left-out-rows [leftOut]="request().leftOut" />
      @if (request().contactCount; as count) {
        <p>
          We found <b>{{ count | vlmNumber }}</b> {{ count | vlmPlural: 'phone number' }}.<br />Would you like to:
        </p>
      }
      <vlm-contacts-import-membership [(request)]="request" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Import" (onSumbit)="import()" />
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-bottom: var(--space-4);
    }

    vlm-left-out-rows {
      display: block;
      margin-bottom: var(--space-3);
    }
  `,
})
export class ContactsImportMapColumnsComponent {
  /**
   * A contactCount of 0 is falsy, so the template then leaves out the sentence with the number
   * found but still offers groups and tags.
   */
  readonly request = model.required<ContactsImportRequest>();
  private readonly contactsImportWizardService = inject(ContactsImportWizardService);

  /**
   * The action carries no data. The wizard hands its request to the perform step, and that
   * component starts the import as soon as it is created.
   */
  protected import(): void {
    this.contactsImportWizardService.notifyWizardState('action:quick-import-perform');
  }
}
