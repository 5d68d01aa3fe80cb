import { Component } from '@angular/core';
import { SmsChatSection } from '../sms-chat-section';
import { SmsChatColors } from './sms-chat-colors';
import { SmsChatText } from './sms-chat-text';

/** The head of the chat window. */
@Component({
  selector: 'vlm-sms-chat-header',
  imports: [SmsChatColors, SmsChatText],
  template: `
    @if (settings(); as settings) {
      <h3>Header</h3>
      <vlm-sms-chat-text
        label="Header text"
        [limit]="70"
        [(text)]="settings.headerText"
        (committed)="updateSettings()"
      />
      <vlm-sms-chat-colors
        name="Header"
        [(textColor)]="settings.formTextColor"
        [(backgroundColor)]="settings.formBackgroundColor"
        (changed)="updateSettings()"
      />
      <vlm-sms-chat-text label="Intro text" [limit]="90" [(text)]="settings.introText" (committed)="updateSettings()" />
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatHeader extends SmsChatSection {}
