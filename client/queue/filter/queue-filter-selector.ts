import { Component, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmTagToggle } from '../../kit/displays/vlm-tag-toggle';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import type { QueueFilter } from '../queue-filter';

/** Edits a copy of the queue's filter; the filter itself changes when the copy is applied. */
@Component({
  selector: 'vlm-queue-filter-selector',
  imports: [FormsModule, VlmButton2, VlmRadioButton, VlmSwitcher3, VlmTagToggle],
  templateUrl: './queue-filter-selector.html',
  styleUrl: './queue-filter-selector.scss',
})
export class QueueFilterSelectorComponent {
  /** The contact tags of the dashboard. */
  readonly allTags = input<readonly ContactTag[]>([]);
  readonly filter = input<QueueFilter>();
  /** Keeps the radio buttons of two selectors on one page apart. */
  readonly uniqueName = input('');
  readonly onCancel = output();
  readonly onApply = output<QueueFilter>();

  protected readonly messageFilterId = linkedSignal(() => this.filter()?.messageFilterId);
  protected readonly showOnlyUnresolved = linkedSignal(() => !!this.filter()?.showOnlyUnresolved);
  /** The chosen tags, in the order in which they were chosen. */
  protected readonly result = linkedSignal(() => this.recalcTags(this.allTags()));

  /** Drops what has not been applied. */
  recalc(): void {
    this.messageFilterId.set(this.filter()?.messageFilterId);
    this.showOnlyUnresolved.set(!!this.filter()?.showOnlyUnresolved);
    this.result.set(this.recalcTags(this.allTags()));
  }

  protected toggleTag(tag: ContactTag): void {
    this.result.update((tags) => (tags.includes(tag) ? tags.filter((other) => other !== tag) : [...tags, tag]));
  }

  protected resetFilter(): void {
    this.messageFilterId.set(1);
    this.showOnlyUnresolved.set(false);
    this.result.set([]);
  }

  protected cancel(): void {
    this.onCancel.emit();
  }

  protected submit(): void {
    const filter = this.filter();
    if (!filter) return;
    filter.tagIds = this.result().map(({ id }) => id);
    filter.messageFilterId = this.messageFilterId() ?? filter.messageFilterId;
    filter.showOnlyUnresolved = this.showOnlyUnresolved();
    this.onApply.emit(filter);
  }

  /** The tags that the filter names; it may still name one that has been deleted. */
  private recalcTags(tags: readonly ContactTag[]): ContactTag[] {
    return tags.filter(({ id }) => this.filter()?.tagIds.includes(id));
  }
}
