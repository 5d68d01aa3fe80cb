import { Component, computed, inject, input } from '@angular/core';
import { StringUtilService } from '../../../core/text/string-util-service';

/** A question in as many lines as it has paragraphs, and what it is about. */
@Component({
  selector: 'vlm-message-lines',
  template: `
    @for (line of lines(); track $index) {
      <p>{{ line }}</p>
    }
    @if (name(); as text) {
      <p>
        <b>{{ text }}</b>
      </p>
    }
    @if (name2(); as text) {
      <p>{{ text }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    p {
      min-height: 1lh;
      overflow-wrap: anywhere;
    }
  `,
})
export class MessageLines {
  readonly text = input<string>();
  readonly name = input<string>();
  readonly name2 = input<string>();

  private readonly stringUtilService = inject(StringUtilService);
  protected readonly lines = computed(() => {
    const text = this.text();
    if (!text) return [];
    const { firstString, texts } = this.stringUtilService.splitStringByParagraphs(text);
    return [firstString, ...texts];
  });
}
