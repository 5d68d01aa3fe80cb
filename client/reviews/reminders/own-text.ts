/*
 * Keeps a draft of a text while it is typed and hands it over in one piece. Input goes to the
 * draft, which hides the owner's message, and leaving the box or pressing Enter emits the draft
 * and drops it. From then on the box shows the owner's message again, so the owner has to take
 * over what was emitted.
 */
import type { ElementRef } from '@angular/core';
import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { MessageCounter } from '../../composer/box/message-counter';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { VlmEmojiPopup } from '../../kit/popups/vlm-emoji-popup';

/** A text that goes out by itself. It is handed over when it is left, not with each key, and stays while it is typed. */
@Component({
  selector: 'vlm-own-text',
  imports: [MessageCounter, VlmEmojiPopup],
  template: `
    <textarea
      #box
      rows="3"
      [attr.aria-label]="label()"
      [value]="text()"
      (input)="typed.set(box.value)"
      (blur)="report()"
      (keydown.enter)="report(); $event.preventDefault()"
    ></textarea>
    <footer>
      <vlm-emoji-popup icon="far fa-face-smile" (addEmoji)="addEmoji($event)" />
      <vlm-message-counter [hint]="hint()" />
    </footer>
  `,
  styles: `
    :host {
      display: block;
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface);

      &:focus-within {
        border-color: var(--line-focus);
      }
    }

    textarea {
      display: block;
      width: 100%;
      padding: var(--space-3);
      border: 0;
      border-radius: inherit;
      background: none;
      resize: vertical;
    }

    footer {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 0 var(--space-3) var(--space-1) var(--space-1);
    }
  `,
})
export class VlmOwnText {
  readonly message = input.required<string>();
  readonly label = input.required<string>();
  readonly onChange = output<string>();

  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly box = viewChild.required<ElementRef<HTMLTextAreaElement>>('box');
  /** Not handed over yet. */
  protected readonly typed = signal<string | undefined>(undefined);
  /**
   * Only undefined falls back to the message, so a box that its user has cleared stays empty
   * instead of bringing the old text back.
   */
  protected readonly text = computed(() => this.typed() ?? this.message());
  protected readonly hint = computed(() => this.domainUtilsService.getMessageHint2(this.text(), '', false));

  protected report(): void {
    // Enter followed by leaving the box emits once: the first call drops the draft, and the second
    // finds undefined.
    const typed = this.typed();
    this.typed.set(undefined);
    if (typed !== undefined) this.onChange.emit(typed);
  }

  protected addEmoji({ native }: { native: string }): void {
    const box = this.box().nativeElement;
    // Replaces the selection, or inserts at the caret if nothing is selected, and 'end' leaves the
    // caret behind the emoji. A change by script raises no input event, so the draft has to be set
    // by hand afterwards.
    box.setRangeText(native, box.selectionStart, box.selectionEnd, 'end');
    this.typed.set(box.value);
    this.report();
  }
}
