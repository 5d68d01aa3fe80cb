import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { endOfDay, isValid, subMilliseconds } from 'date-fns';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { dateHelp } from '../../kit/inputs/pickers/date/date-text';
import { VlmDatePicker } from '../../kit/inputs/pickers/date/vlm-date-picker';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmMaxDate, VlmMinDate } from '../../kit/inputs/validators/bound-validators';
import { VlmDate } from '../../kit/inputs/validators/vlm-date';
import { VlmMdContactsInput } from '../../session/pickers/vlm-md-contacts-input';
import { VlmMdUsersInput } from '../../session/pickers/vlm-md-users-input';
import type { AdvancedSearchRequest } from '../api/queue-records';

/** What to search for. Edits the given record. */
@Component({
  selector: 'vlm-advanced-search-config',
  imports: [
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmDate,
    VlmDatePicker,
    VlmMaxDate,
    VlmMdContactsInput,
    VlmMdInput,
    VlmMdUsersInput,
    VlmMinDate,
  ],
  templateUrl: './advanced-search-config.html',
  styleUrl: './advanced-search-config.scss',
})
export class AdvancedSearchConfigComponent {
  readonly request = input.required<AdvancedSearchRequest>();
  readonly onSearch = output();
  readonly onReset = output();
  readonly onClose = output();

  protected readonly dateOptions = { dateFormat: 'mmm dd, yyyy', openSelectorTopOfInput: false };
  protected readonly dateHelp = dateHelp(this.dateOptions.dateFormat);

  protected get latestStart(): string | undefined {
    return this.bound(this.request().endDate, endOfDay);
  }

  protected get earliestEnd(): string | undefined {
    return this.bound(this.request().startDate, (date) => subMilliseconds(date, 1));
  }

  /** The checks leave out the bound itself, but a search may be for a single day. A text, since that stays the same. */
  private bound(date: Date, widen: (date: Date) => Date): string | undefined {
    // The pickers report what is no date as well.
    return isValid(date) ? widen(date).toISOString() : undefined;
  }
}
