/*
 * Edits the callout's switch, text, picture and delay, all of them directly in the record that
 * settings() gives. The switch and the text are bound to the record and call updateSettings() from
 * the template. The picture goes through showAvatar(), whether it was uploaded or removed, and the
 * delay through selectDelay(). When a record comes in, take() first makes sure that the menu can
 * offer the delay stored in it.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmDropdownMenu } from '../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatSettings } from '../sms-chat-settings';
import { SmsChatText } from './sms-chat-text';

/** The callout beside the chat icon, and the picture of who answers. */
@Component({
  selector: 'vlm-sms-chat-prompt',
  imports: [FormsModule, SmsChatText, VlmDropdownMenu, VlmItemApply, VlmItemsSlot, VlmSwitcher3],
  template: `
    @if (settings(); as settings) {
      <h3>
        Prompt
        <vlm-switcher3
          aria-label="Prompt"
          [caption]="settings.showChatPrompt ? 'On' : 'Off'"
          [(ngModel)]="settings.showChatPrompt"
          (ngModelChange)="updateSettings()"
        />
      </h3>
      <vlm-sms-chat-text
        label="Prompt text"
        [limit]="145"
        [(text)]="settings.chatPrompt"
        (committed)="updateSettings()"
      />
      <div class="vlm-sms-chat__row">
        Avatar
        @if (settings.avatarImage; as image) {
          <img alt="Avatar" [src]="image" />
        } @else {
          <span class="vlm-sms-chat__no-avatar"></span>
        }
        <button type="button" class="vlm-sms-chat__tool" title="Upload Photo" (click)="editAvatar()">
          <i class="fas fa-pencil" aria-hidden="true"></i>
        </button>
        <button type="button" class="vlm-sms-chat__tool" title="Remove Photo" (click)="removeAvatar()">
          <i class="far fa-trash-can" aria-hidden="true"></i>
        </button>
      </div>
      <div class="vlm-sms-chat__row">
        Delay
        <vlm-dropdown-menu [caption]="captionOf(settings.chatPromptDelay)" (onApply)="selectDelay($any($event))">
          <ng-template vlmItemsSlot>
            @for (delay of delays; track delay) {
              <button type="button" class="vlm-menu-item" [vlmItemApply]="delay">{{ delay }}</button>
            }
          </ng-template>
        </vlm-dropdown-menu>
        seconds
      </div>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
  styles: `
    img,
    .vlm-sms-chat__no-avatar {
      width: 44px;
      height: 44px;
      border: 1px dashed var(--line-strong);
      border-radius: 50%;
      object-fit: cover;
    }
  `,
})
export class SmsChatPrompt extends SmsChatSection {
  private readonly dialogService = inject(DialogService);
  /**
   * take() may add to the choices, and does so with a new array, never by changing this one.
   */
  protected delays: readonly number[] = [0, 5, 10, 15, 30, 60];

  protected captionOf(delay: number | null): string {
    // Zero is a real delay and shows as "0"; only null asks for a choice, so a test for falsy
    // values would be wrong here.
    return delay === null ? '(Select delay)' : String(delay);
  }

  protected selectDelay(delay: number): void {
    const settings = this.settings();
    if (settings) settings.chatPromptDelay = delay;
  }

  /**
   * The record is noted before the dialog opens, because settings() may give another one by the
   * time the answer comes. Without a photo in the answer the picture stays as it is.
   */
  protected async editAvatar(): Promise<void> {
    const settings = this.settings();
    // The dialog's code is imported only when load is called, not together with this section.
    const load = async () => (await import('../../kit/media/vlm-photo-upload-dialog')).VlmPhotoUploadDialogComponent;
    const customClass = 'vlm-full-gray-dialog-theme vlm-dialog-mobile-btt';
    const photo = await this.dialogService.ask(load, { header: 'Upload Photo' }, { customClass });
    // Another dashboard's chat may have taken its place.
    if (photo && settings && settings === this.settings()) this.showAvatar(settings, photo.url);
  }

  protected removeAvatar(): void {
    const settings = this.settings();
    if (settings) this.showAvatar(settings, null);
  }

  /**
   * A stored delay that the menu lacks goes in front: 20 gives [20, 0, 5, 10, 15, 30, 60]. Taking
   * 20 again adds nothing, which keeps the values unique for the loop that tracks by them. Null is
   * passed over, and so is 0, which is in the list from the start.
   */
  protected override take({ chatPromptDelay }: SmsChatSettings): void {
    if (chatPromptDelay && !this.delays.includes(chatPromptDelay)) this.delays = [chatPromptDelay, ...this.delays];
  }

  /**
   * A null address makes the template draw the empty circle in place of the image.
   */
  private showAvatar(settings: SmsChatSettings, address: string | null): void {
    settings.avatarImage = address;
    this.updateSettings();
  }
}
