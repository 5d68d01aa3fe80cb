import { Component, computed, input } from '@angular/core';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { ControlErrors } from '../../kit/inputs/control/control-errors';
import { FieldBox } from '../../kit/inputs/text/field-box';
import { VlmTypeahead } from '../../kit/inputs/typeahead/vlm-typeahead';
import { VlmTypeaheadContent } from '../../kit/inputs/typeahead/vlm-typeahead-content';
import { VlmTypeaheadDirective } from '../../kit/inputs/typeahead/vlm-typeahead-directive';
import { VlmTypeaheadOption } from '../../kit/inputs/typeahead/vlm-typeahead-option';
import { SuggestingInputBase } from './suggesting-input-base';

/** Suggests the dashboard's contacts and takes the chosen one's name or telephone number. */
@Component({
  selector: 'vlm-md-contacts-input',
  imports: [
    ControlErrors,
    FieldBox,
    VlmSpinner,
    VlmTypeahead,
    VlmTypeaheadContent,
    VlmTypeaheadDirective,
    VlmTypeaheadOption,
  ],
  templateUrl: './suggesting-input.html',
  styleUrl: '../../kit/inputs/text/labelled-input.scss',
})
export class VlmMdContactsInput extends SuggestingInputBase<ContactLookup> {
  readonly mode = input<'name' | 'phone'>('phone');

  protected override readonly suggestions = computed(() => {
    const dashboardId = this.permissionsService.currentLocationId;
    return dashboardId === undefined ? undefined : (text: string) => this.getContacts(dashboardId, text);
  });
  protected override readonly minChars = 4;
  protected override readonly containerClass = 'vlm-md-contacts-input__container';

  getContacts(dashboardId: LocationId, text: string): Promise<ContactLookup[]> {
    return this.lookupApiService.getContactsLookup(dashboardId, text);
  }

  selectContact({ friendlyName, displayPhoneNumber }: ContactLookup): void {
    this.innerValue = (this.mode() === 'name' ? friendlyName : displayPhoneNumber) ?? '';
    this.valueChanged();
  }

  protected override describe({ displayPhoneNumber, friendlyName }: ContactLookup): string {
    return [displayPhoneNumber, friendlyName].filter(Boolean).join(' ');
  }

  protected override select(contact: ContactLookup): void {
    this.selectContact(contact);
  }
}
