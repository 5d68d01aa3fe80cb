/*
 * Turns four fields of a contact into one word and a colour tone for the status display. The
 * checks run in order and the first that applies wins.
 */
import { Component, computed, input } from '@angular/core';
import type { ContactListItem } from '../business/contacts/contact-list-item';
import type { StatusTone } from '../kit/displays/vlm-status';
import { VlmStatus } from '../kit/displays/vlm-status';

/** Says in a word what keeps a contact from being written to, the strongest reason first. */
@Component({
  selector: 'vlm-contact-status-badge',
  imports: [VlmStatus],
  template: '<vlm-status [tone]="look()[1]">{{ look()[0] }}</vlm-status>',
})
export class ContactStatusBadge {
  /**
   * Any record with these four fields will do, not just an item of the contact list.
   */
  readonly contact = input.required<Pick<ContactListItem, 'isActive' | 'isBlocked' | 'isSuppressed' | 'optedOutUTC'>>();
  protected readonly look = computed((): [text: string, tone: StatusTone] => {
    const { isActive, isBlocked, isSuppressed, optedOutUTC } = this.contact();
    // A contact that is both archived and blocked therefore reads "Archived".
    if (!isActive) return ['Archived', 'neutral'];
    if (isBlocked) return ['Blocked', 'danger'];
    if (isSuppressed) return ['Suppressed', 'neutral'];
    // Reached when nothing above applies; without an opt-out time the contact counts as active.
    return optedOutUTC ? ['Opted Out', 'danger'] : ['Active', 'success'];
  });
}
