import { Component, computed, input, output } from '@angular/core';
import type { MessageTag } from '../../business/lookups/lookup-records';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import type { MessageTagChanges } from './taggable-message';

/** Marks tags in the given list, and tells in the end which marks have changed. */
@Component({
  selector: 'vlm-message-tag-selector',
  imports: [VlmButton2, VlmSpinner],
  template: `
    <h3>Add Message Tags</h3>
    <!-- As high from the start as it will be, so that the pop-up finds its place. -->
    <div class="message-tags__list" [style.--rows]="tags().length">
      @if (isLoading()) {
        <vlm-spinner class="vlm-small-spinner vlm-wide" [show]="true" />
      } @else {
        @for (entry of innerTags(); track entry.tag.id) {
          <button
            type="button"
            role="checkbox"
            class="vlm-menu-item"
            [attr.aria-checked]="entry.tag.isSelected"
            (click)="tagStateChanged(entry.tag)"
          >
            <i [class]="entry.tag.isSelected ? 'fas fa-square-check' : 'far fa-square'" aria-hidden="true"></i>
            {{ entry.tag.name }}
          </button>
        }
      }
    </div>
    <footer>
      <vlm-button2 class="vlm-text" (onClick)="onCancel.emit()">Cancel</vlm-button2>
      <vlm-button2 (onClick)="submit()">Save</vlm-button2>
    </footer>
  `,
  styleUrl: './vlm-message-tag-selector.scss',
})
export class VlmMessageTagSelector {
  readonly tags = input<readonly MessageTag[]>([]);
  readonly isLoading = input(false);
  readonly onCancel = output();
  readonly onSubmit = output<MessageTagChanges>();

  protected readonly innerTags = computed(() => this.tags().map((tag) => ({ tag, initialState: tag.isSelected })));

  protected tagStateChanged(tag: MessageTag): void {
    tag.isSelected = !tag.isSelected;
  }

  protected submit(): void {
    const changed = this.innerTags().filter(({ tag, initialState }) => tag.isSelected !== initialState);
    const tags = changed.map(({ tag }) => tag);
    this.onSubmit.emit({
      added: tags.filter(({ isSelected }) => isSelected),
      removed: tags.filter(({ isSelected }) => !isSelected),
    });
  }
}
