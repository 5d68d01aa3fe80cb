/*
 * Builds the markup for the business's website from the ids in the shared record, shows it as text
 * and offers the same string for copying. While there is no record, neither the code nor the
 * button appears.
 */
import { Component, computed, signal } from '@angular/core';
import { deployment } from '../../core/config/deployment';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';
import { SmsChatSection } from '../sms-chat-section';

/**
 * With defer, the browser runs the bundle after it has parsed the page, so the tag may stand
 * anywhere in it.
 */
const script = `<script type="text/javascript" charset="UTF-8" src="${deployment.links.chatWidget}/sms-chat/main.bundle.js" defer></script>`;

/** The code that the business puts into its website. */
@Component({
  selector: 'vlm-sms-chat-code-snippet',
  imports: [CbContent, VlmButton2],
  template: `
    @if (snippet(); as text) {
      <code>{{ text }}</code>
      <vlm-button2
        class="vlm-outline"
        [leftIcon]="copiedFlag() ? 'fas fa-check' : 'far fa-copy'"
        [cbContent]="text"
        (cbOnSuccess)="copiedFlag.set(true)"
        (focusout)="copiedFlag.set(false)"
        >{{ copiedFlag() ? 'Copied' : 'Copy Code' }}</vlm-button2
      >
    }
  `,
  styles: `
    code {
      display: block;
      margin-bottom: var(--space-3);
      padding: var(--space-3);
      border: 1px solid var(--line);
      border-radius: var(--radius-sm);
      background: var(--surface-sunken);
      font-size: var(--text-sm);
      overflow-wrap: anywhere;
    }
  `,
})
export class SmsChatCodeSnippet extends SmsChatSection {
  /**
   * Set once copying has succeeded and taken back when the button loses focus, so that the label
   * can offer copying again.
   */
  protected readonly copiedFlag = signal(false);
  protected readonly snippet = computed(() => {
    const settings = this.settings();
    if (!settings) return undefined;
    // The ids end up inside quoted attributes, where a quotation mark would end the value early.
    const [account, chat] = [settings.accountId, settings.id].map((id) => escapeMarkup(String(id)));
    return `<vlm-sms-chat accountid="${account}" chatid="${chat}"></vlm-sms-chat> ${script}`;
  });
}
