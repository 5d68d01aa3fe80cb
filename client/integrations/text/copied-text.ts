/*
 * Shows a text beside a button that copies it, and changes the button's caption once the copying
 * has succeeded.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';

/** Something to be entered in the other system, with a button that copies it. */
@Component({
  selector: 'vlm-copied-text',
  imports: [CbContent, VlmButton2],
  template: `
    <code>{{ text() }}</code>
    <vlm-button2 class="vlm-outline" leftIcon="far fa-copy" [cbContent]="text()" (cbOnSuccess)="isCopied.set(true)">{{
      isCopied() ? 'Copied' : 'Copy'
    }}</vlm-button2>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
    }

    code {
      overflow-wrap: anywhere;
    }
  `,
})
export class CopiedText {
  readonly text = input.required<string>();
  /**
   * Falls back to false whenever text changes, so the button doesn't claim that a new value was
   * copied; with an unchanged text it stays true.
   */
  protected readonly isCopied = linkedSignal({ source: this.text, computation: () => false });
}
