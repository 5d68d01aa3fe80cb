/*
 * Switches the prefilled message on or off and edits its text, with the typed text kept in a
 * signal apart from the record. take() brings a record's values in, and changePrefillMessage()
 * writes them back and calls updateSettings().
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { SmsChatText } from '../appearance/sms-chat-text';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatSettings } from '../sms-chat-settings';

const defaultPrefillMessage = 'I would like to learn more about your business';

/** A text that stands in the visitor's message box from the start. */
@Component({
  selector: 'vlm-sms-chat-message-prefill',
  imports: [FormsModule, SmsChatText, VlmSwitcher3],
  template: `
    @if (settings(); as settings) {
      <h3>
        Message Prefill
        <vlm-switcher3
          name="hasPrefillMessage"
          aria-label="Message Prefill"
          [caption]="hasPrefillMessage() ? 'On' : 'Off'"
          [(ngModel)]="hasPrefillMessage"
          (ngModelChange)="changePrefillMessage()"
        />
      </h3>
      @if (hasPrefillMessage()) {
        <vlm-sms-chat-text
          label="Message"
          [limit]="75"
          [counted]="settings.prefillMessage"
          [(text)]="prefillMessage"
          (committed)="changePrefillMessage()"
        />
      }
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatMessagePrefill extends SmsChatSection {
  protected readonly hasPrefillMessage = signal(false);
  /** What is being typed; other sections tell of the record meanwhile. */
  protected readonly prefillMessage = signal(defaultPrefillMessage);
  /**
   * Compared by identity, so that take() can tell a new record from the one it already had.
   */
  private taken?: SmsChatSettings;

  protected override take(settings: SmsChatSettings): void {
    this.hasPrefillMessage.set(Boolean(settings.prefillMessage));
    // For the same record the typed text stays, even if the record still holds an older one. A new
    // record, or an emptied field, takes the stored text or else the default.
    if (settings !== this.taken || !this.prefillMessage()) {
      this.prefillMessage.set(settings.prefillMessage || defaultPrefillMessage);
    }
    this.taken = settings;
  }

  protected changePrefillMessage(): void {
    const settings = this.settings();
    if (!settings) return;
    // Switching off drops the typed text, so switching on again starts from the default.
    if (!this.hasPrefillMessage()) this.prefillMessage.set(defaultPrefillMessage);
    // The record has no flag for the switch: an empty string means off, and take() reads it back
    // that way.
    settings.prefillMessage = this.hasPrefillMessage() ? this.prefillMessage() : '';
    this.updateSettings();
  }
}
