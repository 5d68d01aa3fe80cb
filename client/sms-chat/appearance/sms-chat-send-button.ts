import { Component } from '@angular/core';
import { SmsChatSection } from '../sms-chat-section';
import { SmsChatColors } from './sms-chat-colors';
import { SmsChatText } from './sms-chat-text';

/** The button that sends the visitor's message. */
@Component({
  selector: 'vlm-sms-chat-send-button',
  imports: [SmsChatColors, SmsChatText],
  template: `
    @if (settings(); as settings) {
      <h3>Send Button</h3>
      <vlm-sms-chat-text
        label="Button text"
        [limit]="30"
        [(text)]="settings.buttonText"
        (committed)="updateSettings()"
      />
      <vlm-sms-chat-colors
        name="Send Button"
        [(textColor)]="settings.buttonTextColor"
        [(backgroundColor)]="settings.buttonBackgroundColor"
        (changed)="updateSettings()"
      />
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatSendButton extends SmsChatSection {}
