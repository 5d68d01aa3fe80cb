/*
 * Holds the state of the last step of a detailed import: the request, shared two ways with the
 * parent, and a flag for whether the import was started. Answers are written into the request,
 * which ContactsImportPerformComponent takes as its input.
 */
import { Component, model, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportMembership } from '../wizard/contacts-import-membership';
import { ContactsImportPerformComponent } from '../wizard/contacts-import-perform';
import { LeftOutRows } from '../wizard/left-out-rows';

/** Asks the last questions of a detailed import, then runs it. */
@Component({
  selector: 'vlm-contacts-detailed-perform',
  imports: [
    ContactsImportMembership,
    ContactsImportPerformComponent,
    FormsModule,
    LeftOutRows,
    NumberPipe,
    VlmRadioButton,
    dialogParts,
  ],
  templateUrl: './contacts-detailed-perform.html',
  styles: `
    :host {
      display: contents;
    }

    ol {
      display: grid;
      gap: var(--space-5);
      margin: var(--space-4) 0 0;
      padding-left: var(--space-5);
    }

    li {
      padding-left: var(--space-2);
    }

    vlm-radio-button {
      display: block;
    }

    small {
      display: block;
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
})
export class ContactsDetailedPerformComponent {
  readonly request = model.required<ContactsImportRequest>();
  /**
   * Creating ContactsImportPerformComponent starts the import from its ngOnInit, so it must not be
   * created before the questions are answered.
   */
  protected readonly isStarted = signal(false);

  protected setUpdateDuplicates(updateDuplicates: boolean): void {
    // A changed copy is needed: a signal compares by identity and would not tell the parent of a
    // change made in place.
    this.request.update((request) => ({ ...request, updateDuplicates }));
  }
}
