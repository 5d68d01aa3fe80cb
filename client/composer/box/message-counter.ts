/*
 * Renders the length and the extras of a message from a single hint, and counts nothing itself. A
 * truthy texts shows that count, its label and the characters used out of used plus remaining;
 * otherwise the hint's message takes their place. The icons follow flags of their own, so they can
 * appear in both cases, and hasError also sets a class on the host.
 */
import { Component, input } from '@angular/core';
import type { MessageHint } from '../../core/text/message-hint';

/** How many texts a message takes, and what goes with it. */
@Component({
  selector: 'vlm-message-counter',
  template: `
    @if (hint().texts; as texts) {
      <!-- prettier-ignore -->
      <span>{{ texts }} {{ hint().textsLabel }}:&nbsp;{{ hint().chars }}/{{ (hint().chars ?? 0) + (hint().remainChars ?? 0) }}{{ hint().additionalMobileText }}</span>
    } @else {
      <span>{{ hint().message }}</span>
    }
    @if (hint().signature) {
      <i class="fal fa-signature" role="img" aria-label="with a signature" title="With a signature"></i>
    }
    @if (hint().attachments) {
      <i class="fal fa-paperclip" role="img" aria-label="with attachments" title="With attachments"></i>
    }
    @if (hint().hasLocationRequest) {
      <i
        class="fal fa-location-dot"
        role="img"
        aria-label="with a location request"
        title="With a location request"
      ></i>
    }
    @if (hint().hasError) {
      <i class="fas fa-circle-exclamation" role="img" aria-label="too long" title="The message is too long"></i>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      color: var(--text-muted);
      font-size: var(--text-xs);
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }

    :host(.vlm-bold) {
      color: var(--text);
      font-weight: 700;
    }

    :host(.vlm-error) {
      color: var(--danger);
    }
  `,
  host: { '[class.vlm-bold]': 'isBold()', '[class.vlm-error]': 'hint().hasError' },
})
export class MessageCounter {
  /**
   * Partial, so fields may be absent: chars and remainChars then count as 0. With chars 150 and
   * remainChars 10 the line reads 150/160.
   */
  readonly hint = input.required<Partial<MessageHint>>();
  /** The message is nearly a full text. */
  readonly isBold = input(false);
}
