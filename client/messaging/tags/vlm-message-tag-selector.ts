/*
 * Loads the marks of one message, lets the user switch them and emits the difference on Save. The
 * loaded tags are held both by the resource and by the message, so a click changes the one list
 * that the tags service later reads. Beside each tag stands the mark it had at loading, against
 * which the end state is compared. Saving stays disabled until a list has been loaded.
 */
import { Component, computed, inject, input, output, resource, untracked } from '@angular/core';
import type { MessageTag } from '../../business/messages/message-tag';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { MessageTagsService } from './message-tags-service';
import type { MessageTagChanges, TaggableMessage } from './taggable-message';

/** Marks the tags that a message carries, and tells in the end which marks the user has changed. */
@Component({
  selector: 'vlm-message-tag-selector',
  imports: [VlmButton2, VlmLoadFailed, VlmSpinner],
  template: `
    <h3>Add Message Tags</h3>
    <!-- As high from the start as it will be, so that the pop-up finds its place. -->
    <div class="message-tags__list" [style.--rows]="tags().length">
      @if (marked.isLoading()) {
        <vlm-spinner class="vlm-small-spinner vlm-wide" [show]="true" />
      } @else if (marked.error()) {
        <vlm-load-failed (onRetry)="marked.reload()">The tags could not be loaded.</vlm-load-failed>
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
        } @empty {
          <p>There are no message tags yet.</p>
        }
      }
    </div>
    <footer>
      <vlm-button2 class="vlm-text" (onClick)="onCancel.emit()">Cancel</vlm-button2>
      <vlm-button2 [disabled]="!marked.hasValue()" (onClick)="submit()">Save</vlm-button2>
    </footer>
  `,
  styleUrl: './vlm-message-tag-selector.scss',
})
export class VlmMessageTagSelector {
  /** All tags of the dashboard. */
  readonly tags = input<readonly MessageTag[]>([]);
  readonly message = input.required<TaggableMessage>();
  readonly onCancel = output();
  readonly onSubmit = output<MessageTagChanges>();

  private readonly messageTagsService = inject(MessageTagsService);
  /**
   * Loads again when another message comes in, which also replaces the marks made so far.
   */
  protected readonly marked = resource({
    params: () => this.message(),
    loader: async ({ params: message, abortSignal }) => {
      // The dashboard's tags are read without being tracked: a new list of them does not start a
      // load that would wipe out the user's marks.
      const tags = await this.messageTagsService.getTags(message, untracked(this.tags));
      // An outdated load must not overwrite the tags of its message. The same array goes to the
      // message and to the resource, and saving depends on that.
      if (!abortSignal.aborted) message.tags = tags;
      return tags;
    },
  });
  /**
   * Computed anew when the loaded value changes, not when a tag is switched, so initialState keeps
   * the mark from loading. The check with hasValue comes first because value() throws after a
   * failed load.
   */
  protected readonly innerTags = computed(() =>
    (this.marked.hasValue() ? this.marked.value() : []).map((tag) => ({ tag, initialState: tag.isSelected })),
  );

  protected tagStateChanged(tag: MessageTag): void {
    // Changes the shared object in place. No signal is written; the click itself makes the view
    // render again.
    tag.isSelected = !tag.isSelected;
  }

  protected submit(): void {
    // A tag that was switched twice is back at its initial state and drops out.
    const changed = this.innerTags().filter(({ tag, initialState }) => tag.isSelected !== initialState);
    const tags = changed.map(({ tag }) => tag);
    // The emitted tags are the objects from the message's list and no copies, so the service can
    // turn back a refused mark on them. Without a change both lists are empty, and the receiver
    // decides what that means.
    this.onSubmit.emit({
      added: tags.filter(({ isSelected }) => isSelected),
      removed: tags.filter(({ isSelected }) => !isSelected),
    });
  }
}
