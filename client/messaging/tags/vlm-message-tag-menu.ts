/*
 * Offers a message's tags for editing, in a pop-up on large screens and in a dialog on small ones,
 * and both ways end in submit. The new tags are shown before the server has answered, and those
 * that it refuses are taken back afterwards. The message is fixed when the editing starts, because
 * the input may change before the save is over. Each update therefore looks at the record shown at
 * that moment and touches it only if the id is still the same.
 */
import type { DoCheck } from '@angular/core';
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import type { MessageTag } from '../../business/messages/message-tag';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { MessageTagsService } from './message-tags-service';
import type { MessageTagChanges, TaggableMessage } from './taggable-message';
import { VlmMessageTagSelector } from './vlm-message-tag-selector';
import { MessageTagSelectorDialogComponent } from './vlm-message-tag-selector-dialog';
import { VlmMessageTagsPanel } from './vlm-message-tags-panel';

/** The button behind which a message's tags are chosen. With the class "vlm-menu-item" and a text it is a menu's entry. */
@Component({
  selector: 'vlm-message-tag-menu',
  imports: [VlmMessageTagSelector, VlmMessageTagsPanel, VlmPopper, VlmPopperTooltip],
  template: `
    <button
      type="button"
      placement="top"
      class="vlm-message-tag-menu {{ className() }}"
      [attr.aria-label]="ariaLabel()"
      [class.vlm-message-tag-menu__tagged]="messageTags()?.length"
      [vlmPopper]="panel"
      [supressPopper]="true"
      [vlmPopperTooltip]="carried"
      [tooltipMobileDisable]="true"
      [tooltipDisable]="message().messageTagsIsLazy"
      (onPopperShow)="toggleTags($event)"
      (click)="open()"
    >
      <i class="fas fa-tag" aria-hidden="true"></i>
      <ng-content />
    </button>
    <ng-template #carried><vlm-message-tags-panel [tags]="messageTags()" /></ng-template>
    <ng-template #panel>
      <div class="vlm-message-tag-menu__panel">
        @if (edited(); as message) {
          <vlm-message-tag-selector
            [tags]="tags()"
            [message]="message"
            (onCancel)="close()"
            (onSubmit)="submit(message, $event)"
          />
        }
      </div>
    </ng-template>
  `,
  styleUrl: './vlm-message-tag-menu.scss',
})
export class VlmMessageTagMenu implements DoCheck {
  /** All tags of the dashboard. */
  readonly tags = input<MessageTag[]>([]);
  readonly message = input.required<TaggableMessage>();
  readonly locationId = input<LocationId>();
  readonly className = input('');
  readonly ariaLabel = input('Message tags', { alias: 'aria-label' });
  /** New tags are chosen and on their way. */
  readonly onSubmit = output();

  /** What the message carries. */
  protected readonly messageTags = signal<MessageTag[] | undefined>(undefined);
  /** The message for which the pop-up has been opened; the list may show a newer one by now. */
  protected readonly edited = signal<TaggableMessage | undefined>(undefined);
  private readonly dialogService = inject(DialogService);
  private readonly messageTagsService = inject(MessageTagsService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly popper = viewChild.required(VlmPopper);

  /** The lists change their messages in place. */
  ngDoCheck(): void {
    // Runs at every change detection, as a signal does not notice a changed property of the
    // message. It compares the array by identity, so new tags must come as a new array; a tag
    // pushed into the old one would go unnoticed.
    this.messageTags.set(this.message().messageTags);
  }

  protected open(): void {
    if (this.screenUtilService.isMobileOrSmallTablet()) {
      void this.openDialog();
    } else if (this.edited()) {
      this.close();
    } else {
      // Set before the pop-up is shown, since the selector is rendered only while there is an
      // edited message.
      this.edited.set(this.message());
      this.popper().show();
    }
  }

  protected toggleTags(isOpened: boolean): void {
    // Clearing it removes the selector, so the next opening builds a new one that loads the tags
    // afresh. It also makes the next click open the pop-up and not close it.
    if (!isOpened) this.edited.set(undefined);
  }

  protected async openDialog(): Promise<void> {
    // Read once before the wait: by the time of the answer the input may hold another message.
    const message = this.message();
    const changes = await this.dialogService.ask(MessageTagSelectorDialogComponent, { tags: this.tags(), message });
    // A cancelled dialog gives no changes, and nothing is sent.
    if (changes) await this.submit(message, changes);
  }

  protected async submit(message: TaggableMessage, changes: MessageTagChanges): Promise<void> {
    // Returns before the closing below, so saving without a change leaves the pop-up open.
    if (changes.added.length === 0 && changes.removed.length === 0) return;
    // Not awaited yet: the requests start, and the display changes while they are under way.
    const saved = this.messageTagsService.save(message, changes, this.locationId());
    this.show(message, changes);
    this.close();
    this.onSubmit.emit();
    const { added, removed } = await saved;
    // The lists change places to undo what was refused. If adding Question fails, it comes back in
    // added and is passed here as removed; a refused removal is put back in the same way. Empty
    // lists leave the tags as they are.
    this.show(message, { added: removed, removed: added });
  }

  protected close(): void {
    this.popper().hide();
  }

  private show({ messageId }: TaggableMessage, { added, removed }: MessageTagChanges): void {
    // The list may hold a new record of the message since, or show another message.
    const message = this.message();
    // Lists with lazy tags keep none on the record, so there is nothing to update.
    if (message.messageId !== messageId || message.messageTagsIsLazy) return;
    // Another user may have added the same tag meanwhile.
    const changed = new Set([...added, ...removed].map(({ id }) => id));
    // Takes out both the added and the removed tags first, so that adding cannot lead to
    // duplicates. From Appointment and Complaint, with Question and Payment added and Appointment
    // removed, Complaint is kept.
    const kept = (message.messageTags ?? []).filter(({ id }) => !changed.has(id));
    // Sorting by key puts the example in the order Question, Complaint, Payment. The array is a
    // new one, which the signal needs to see a change.
    message.messageTags = [...kept, ...added].sort((a, b) => a.sortKey - b.sortKey);
    // Called by hand because this may run after an await, when the changed property alone would
    // not make Angular check the view.
    this.ngDoCheck();
  }
}
