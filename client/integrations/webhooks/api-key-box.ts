/*
 * Shows the API key in a read-only input, with a button that copies it and then says so for two
 * seconds. Without a key the input is empty and the button disabled.
 */
import { Component, input, signal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';

/** The account's key, to be copied. */
@Component({
  selector: 'vlm-api-key-box',
  imports: [CbContent, VlmButton2],
  template: `
    <label for="apiKey">API Key</label>
    <input id="apiKey" readonly [value]="apiKey() ?? ''" />
    <vlm-button2
      class="vlm-outline"
      leftIcon="far fa-copy"
      [disabled]="!apiKey()"
      [cbContent]="apiKey() ?? ''"
      (cbOnSuccess)="showCopied()"
      >{{ isCopied() ? 'Copied' : 'Copy' }}</vlm-button2
    >
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto;
      width: 100%;
      max-width: 520px;
      gap: var(--space-1) var(--space-2);
    }

    label {
      grid-column: 1 / -1;
      font-weight: 700;
    }

    input {
      min-width: 0;
      min-height: var(--control);
      padding: 0 var(--space-3);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface-sunken);
    }
  `,
})
export class ApiKeyBox {
  readonly apiKey = input<string>();
  /**
   * Set by the success event of the copying alone, so an attempt that fails leaves the label at
   * 'Copy'.
   */
  protected readonly isCopied = signal(false);

  protected showCopied(): void {
    this.isCopied.set(true);
    // Nothing else resets the label, so without this it would say 'Copied' for as long as the box
    // is shown.
    setTimeout(() => this.isCopied.set(false), 2000);
  }
}
