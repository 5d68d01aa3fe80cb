/*
 * Offers the three languages as one group of radio buttons and writes the chosen code into the
 * settings record. A choice goes from the button through ngModel into settings.language, and
 * updateSettings() follows at once. While settings() gives nothing, not even the heading is drawn.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { SmsChatSection } from '../sms-chat-section';

/**
 * The code is both the value that is stored and the key by which the loop tracks its buttons, so
 * no code may occur twice.
 */
const languages = [
  { languageCode: 'en', languageDescription: 'English' },
  { languageCode: 'es', languageDescription: 'Spanish' },
  { languageCode: 'fr', languageDescription: 'French' },
];

/** The language of the widget's fixed texts. */
@Component({
  selector: 'vlm-sms-chat-language',
  imports: [FormsModule, VlmRadioButton],
  template: `
    @if (settings(); as settings) {
      <h3>Language</h3>
      <div class="vlm-sms-chat__row" role="radiogroup" aria-label="Language">
        @for (language of languages; track language.languageCode) {
          <vlm-radio-button
            group="languageSettting"
            [value]="language.languageCode"
            [caption]="language.languageDescription"
            [(ngModel)]="settings.language"
            (ngModelChange)="updateSettings()"
          />
        }
      </div>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
  styles: `
    @media (width > 1500px) {
      :host {
        flex-direction: row;
        align-items: center;
        gap: var(--space-5);
      }
    }

    @media (width <= 768px) {
      .vlm-sms-chat__row {
        flex-direction: column;
        align-items: flex-start;
      }
    }
  `,
})
export class SmsChatLanguage extends SmsChatSection {
  /**
   * The template reaches only members of the class, so the constant is passed on here.
   */
  protected readonly languages = languages;
}
