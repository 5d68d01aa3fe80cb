import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, linkedSignal, output, TemplateRef } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';

interface Entry {
  id: number;
}

/** The frame of both pickers: a heading, the entries, which the template given to it draws, and what is done with them. */
@Component({
  selector: 'vlm-entry-picker',
  imports: [NgTemplateOutlet, VlmButton2],
  template: `
    @if (!hideHeader()) {
      <h3>{{ header() }}</h3>
    }
    <div class="entry-picker__entries">
      @for (entry of entries(); track entry.id) {
        <ng-container
          [ngTemplateOutlet]="entryTemplate()"
          [ngTemplateOutletContext]="{ $implicit: entry, isAdded: result().includes(entry) }"
        />
      } @empty {
        <p>{{ emptyText() }}</p>
      }
    </div>
    <footer>
      <vlm-button2 class="vlm-text" (onClick)="onCancel.emit()">Cancel</vlm-button2>
      @if (entries().length) {
        <vlm-button2 (onClick)="onAdd.emit(result())">{{
          submitText() ?? (hideHeader() ? 'Add' : displayAdded() ? 'Apply & Close' : 'Add & Close')
        }}</vlm-button2>
      }
    </footer>
  `,
  styleUrl: './entry-picker.scss',
})
export class EntryPicker<T extends Entry> {
  readonly header = input.required<string>();
  readonly emptyText = input.required<string>();
  /** In the order in which they are shown. */
  readonly all = input.required<readonly T[]>();
  readonly existIds = input.required<readonly number[]>();
  /** Shows what the contact has already, too, so that it can be taken away. */
  readonly displayAdded = input(false);
  readonly hideHeader = input(false);
  /** What the button says that is not there to add. */
  readonly submitText = input<string>();
  readonly onCancel = output();
  readonly onAdd = output<T[]>();

  protected readonly entryTemplate = contentChild.required<TemplateRef<unknown>>(TemplateRef);
  protected readonly entries = linkedSignal(() => this.offered());
  /** The chosen entries, in the order in which they were chosen. */
  protected readonly result = linkedSignal(() => this.existing());

  /** Begins anew, as at each opening. */
  recalc(): void {
    this.entries.set(this.offered());
    this.result.set(this.existing());
  }

  toggle(entry: T): void {
    this.result.update((chosen) =>
      chosen.includes(entry) ? chosen.filter((other) => other !== entry) : [...chosen, entry],
    );
  }

  private offered(): readonly T[] {
    if (this.displayAdded()) return this.all();
    const ids = new Set(this.existIds());
    return this.all().filter(({ id }) => !ids.has(id));
  }

  private existing(): T[] {
    if (!this.displayAdded()) return [];
    const ids = new Set(this.existIds());
    return this.all().filter(({ id }) => ids.has(id));
  }
}
