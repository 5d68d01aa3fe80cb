/*
 * Offers a delete button and a handle for one row, and leaves the work to the screen: it only
 * emits what was asked for. Dragging is handled by the CDK through the handle, while the move
 * output carries just the steps from vlmSortByKeys.
 */
import { CdkDragHandle } from '@angular/cdk/drag-drop';
import { Component, input, output } from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { SortByKeys } from './sort/sort-by-keys';

/** The end of a row that managers delete, or put at another place by its handle. */
@Component({
  selector: 'vlm-managed-row-tools',
  imports: [CdkDragHandle, SortByKeys],
  template: `
    <button
      type="button"
      class="vlm-row-tool"
      [title]="'Delete ' + name()"
      [disabled]="isBusy()"
      (click)="remove.emit()"
    >
      <i class="far fa-trash-can" aria-hidden="true"></i>
    </button>
    <button
      type="button"
      class="vlm-row-tool"
      title="Drag to order"
      cdkDragHandle
      [attr.aria-label]="'Order ' + name()"
      (vlmSortByKeys)="move.emit($event)"
    >
      <i class="fas fa-grip-vertical" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
      gap: var(--space-3);
    }
  `,
  host: { role: 'toolbar', '[attr.aria-label]': "'Actions on ' + name()" },
  hostDirectives: [VlmOneStop],
})
export class ManagedRowTools {
  /**
   * Goes into the labels, so that the tools of different rows can be told apart.
   */
  readonly name = input.required<string>();
  /**
   * Disables deleting only; the handle stays usable.
   */
  readonly isBusy = input(false);
  /**
   * Carries no value, so the screen has to know the row from its own template.
   */
  readonly remove = output();
  /** One row up or down. */
  readonly move = output<-1 | 1>();
}
