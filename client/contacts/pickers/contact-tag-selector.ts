/*
 * Wraps the shared entry picker for contact tags, drawing each as a toggle button and passing the
 * picker's outputs on. The tags keep the order in which they are given. The choice lives in the
 * picker, not here.
 */
import { Component, input, output, viewChild } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmTagToggle } from '../../kit/displays/vlm-tag-toggle';
import { EntryPicker } from './entry-picker';

/** Picks some of a dashboard's contact tags. */
@Component({
  selector: 'vlm-contact-tag-selector',
  imports: [EntryPicker, VlmTagToggle],
  template: `
    <vlm-entry-picker
      [header]="header() ?? 'Add contact tags'"
      emptyText="All available tags have been applied. Need more? Head to the “Manage” tab and create some!"
      [all]="allTags()"
      [existIds]="existTagIds()"
      [displayAdded]="displayAdded()"
      [hideHeader]="hideHeader()"
      [submitText]="submitText()"
      (onCancel)="onCancel.emit()"
      (onAdd)="onAdd.emit($event)"
    >
      <ng-template let-tag let-isAdded="isAdded">
        <button [vlmTagToggle]="tag" [isChosen]="isAdded" (click)="picker().toggle(tag)">{{ tag.tagName }}</button>
      </ng-template>
    </vlm-entry-picker>
  `,
  styles: `
    :host {
      display: flex;
      min-height: 0;
    }

    button {
      display: inline-flex;
      margin: 0 var(--space-2) var(--space-2) 0;
    }
  `,
})
export class ContactTagSelectorComponent {
  readonly allTags = input<readonly ContactTag[]>([]);
  readonly existTagIds = input<readonly number[]>([]);
  readonly header = input<string>();
  readonly submitText = input<string>();
  /**
   * When set, tags in existTagIds are offered too and start out chosen; onAdd then emits the whole
   * choice, not just what is new.
   */
  readonly displayAdded = input(false);
  /**
   * Also shortens the button's default text to "Add".
   */
  readonly hideHeader = input(false);
  readonly onCancel = output();
  readonly onAdd = output<ContactTag[]>();

  /**
   * Required, so reading it before the view exists throws; recalc can be called only after that.
   */
  protected readonly picker = viewChild.required<EntryPicker<ContactTag>>(EntryPicker);

  /** Begins anew; to be called whenever the picker opens again. */
  recalc(): void {
    this.picker().recalc();
  }
}
