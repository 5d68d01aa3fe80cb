import { Component, computed } from '@angular/core';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { ControlErrors } from '../../kit/inputs/control/control-errors';
import { FieldBox } from '../../kit/inputs/text/field-box';
import { VlmTypeahead } from '../../kit/inputs/typeahead/vlm-typeahead';
import { VlmTypeaheadContent } from '../../kit/inputs/typeahead/vlm-typeahead-content';
import { VlmTypeaheadDirective } from '../../kit/inputs/typeahead/vlm-typeahead-directive';
import { VlmTypeaheadOption } from '../../kit/inputs/typeahead/vlm-typeahead-option';
import { HeldList } from '../lookups/held-list';
import { SuggestingInputBase } from './suggesting-input-base';

/** Suggests the names of the dashboard's users. */
@Component({
  selector: 'vlm-md-users-input',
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
export class VlmMdUsersInput extends SuggestingInputBase<string> {
  protected override readonly suggestions = computed(() => {
    const dashboardId = this.permissionsService.currentLocationId;
    return dashboardId === undefined ? undefined : (text: string) => this.getUsers(dashboardId, text);
  });
  /** All names are loaded at once, so a single letter may search. */
  protected override readonly minChars = 1;
  protected override readonly containerClass = 'vlm-md-users-input__container';
  private readonly allUsers = new HeldList((dashboardId) => this.lookupApiService.getCsrNames(dashboardId));

  async getUsers(dashboardId: LocationId, text: string): Promise<string[]> {
    if (!text) return [];
    const names = await this.allUsers.get(dashboardId);
    return names.filter((name) => name?.toLowerCase().includes(text.toLowerCase()));
  }

  selectName(name: string): void {
    this.innerValue = name;
    this.valueChanged();
  }

  protected override describe(name: string): string {
    return name;
  }

  protected override select(name: string): void {
    this.selectName(name);
  }
}
