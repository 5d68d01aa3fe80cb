/*
 * Offers a checkbox for each weekday and answers with the numbers of the ticked ones, in the order
 * of the week. The period's own day is shown ticked and disabled, and is left out of the answer.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { weekdays } from './weekdays';

/** Asks which other weekdays get a copy of a period; opened with the number of its own, and answers with theirs. */
@Component({
  selector: 'vlm-duplicate-schedule-dialog',
  imports: [FormsModule, VlmCheckbox, dialogParts],
  template: `
    <vlm-dialog3-header header="Duplicate to" />
    <vlm-dialog3-body>
      @for (row of rows; track row.name) {
        <vlm-checkbox
          cdkFocusInitial
          [caption]="row.name"
          [disabled]="$index === ownDay"
          [(ngModel)]="row.isSelected"
        />
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Apply" (onSumbit)="apply()" />
  `,
  styles: `
    vlm-checkbox {
      display: block;
      padding-block: var(--space-2);
    }
  `,
})
export class DuplicateScheduleDialogComponent extends DialogBase<number, number[]> {
  /**
   * Has to stand before the rows, whose initializer reads it.
   */
  protected readonly ownDay = this.getData();
  /**
   * A row's index is its day number; apply() and the template's check for the own day rely on that
   * order.
   */
  protected readonly rows = weekdays.map((name, dayNumber) => ({ name, isSelected: dayNumber === this.ownDay }));

  protected apply(): void {
    // The own day is ticked from the start and would otherwise get a second copy. Opened with 1
    // and with 2 and 3 ticked, this answers [2, 3]. With nothing else ticked the answer is an
    // empty list, for which the schedule adds nothing.
    const others = weekdays.map((_, dayNumber) => dayNumber).filter((dayNumber) => dayNumber !== this.ownDay);
    this.answer(others.filter((dayNumber) => this.rows[dayNumber].isSelected));
  }
}
