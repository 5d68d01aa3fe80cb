import { Component, inject, input } from '@angular/core';
import { VlmItemCancel } from '../../popups/vlm-item-cancel';
import { PushButtonBase } from './push-button-base';

@Component({
  selector: 'vlm-button2',
  template: `
    <button
      class="vlm-button2__component"
      [type]="submit() ? 'submit' : 'button'"
      [attr.aria-disabled]="disabled() || null"
      [attr.tabindex]="tabindex()"
      [attr.aria-busy]="loading() || null"
      (click)="click($event)"
      (keydown.enter)="pressEnter($event)"
      (keyup.enter)="releaseEnter($event)"
      (blur)="enterPressed = false"
    >
      @if (leftIcon(); as icon) {
        <i class="vlm-button2__icon left {{ icon }}"></i>
      }
      <span class="vlm-button2__content">
        @if (otherCaption(); as text) {
          {{ text }}
        } @else {
          <ng-content />
        }
      </span>
      @if (rightIcon(); as icon) {
        <i class="vlm-button2__icon right {{ icon }}"></i>
      }
      @if (loading()) {
        <i class="fas fa-circle-notch vlm-loading-icon fa-spin"></i>
      }
    </button>
  `,
  styleUrl: './button.scss',
  // The tab stop is the inner button, also when a template writes "tabindex" as a plain attribute.
  host: { '[attr.disabled]': "disabled() ? '' : null", '[attr.tabindex]': 'null' },
})
export class VlmButton2 extends PushButtonBase {
  readonly tabindex = input<number | string>();
  readonly leftIcon = input<string>();
  readonly rightIcon = input<string>();

  /** Its click closes the menu that it stands in, so the key will not come up here. */
  private readonly closesMenu = inject(VlmItemCancel, { self: true, optional: true }) !== null;
  /** Only a press that began here counts: the key may have gone down in a dialog that it closed. */
  protected enterPressed = false;

  protected click(event: Event): void {
    // The browser clicks when Enter goes down; the press is reported when it comes up.
    if (!this.enterPressed || this.disabled() || this.loading()) void this.report(event);
  }

  protected pressEnter(event: Event): void {
    // The browser would submit the form again and again while the key is down.
    if ((event as KeyboardEvent).repeat) event.preventDefault();
    else this.enterPressed = !this.closesMenu;
  }

  protected releaseEnter(event: Event): void {
    if (this.enterPressed) void this.report(event);
    this.enterPressed = false;
  }
}
