import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { SmsChatSection } from '../sms-chat-section';

/** Switches the widget on or off, and publishes what has been set up. */
@Component({
  selector: 'vlm-sms-chat-master-controls',
  imports: [FormsModule, VlmButton2, VlmSwitcher3],
  template: `
    @if (settings(); as settings) {
      <div>
        <p>
          Your Chat Widget is currently <b>{{ settings.enabled ? 'ON' : 'OFF' }}</b>
        </p>
        <vlm-switcher3
          name="isActive"
          aria-label="Chat Widget"
          [caption]="settings.enabled ? 'On' : 'Off'"
          [(ngModel)]="settings.enabled"
        />
      </div>
      <div>
        <p>Update your website chat with these settings.</p>
        <vlm-button2 (onClick)="smsChatService.notifySettingsPublish(settings)">Publish Settings</vlm-button2>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(220px, 1fr));
      gap: var(--space-4);
    }

    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class SmsChatMasterControls extends SmsChatSection {}
