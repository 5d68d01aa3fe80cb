import { Component, input } from '@angular/core';
import { PushButtonBase } from './push-button-base';

@Component({
  selector: 'vlm-button',
  template: `
    <button
      class="vlm-button vlm-button-component"
      [type]="submit() ? 'submit' : 'button'"
      [attr.aria-disabled]="disabled() || null"
      [attr.tabindex]="tabNum()"
      [attr.aria-busy]="loading() || null"
      (click)="report($event)"
      (keydown.enter)="holdEnter($event)"
    >
      @if (otherCaption(); as text) {
        {{ text }}
      } @else {
        <ng-content />
      }
      @if (loading()) {
        <i class="fas fa-circle-notch vlm-loading-icon fa-spin"></i>
      }
    </button>
  `,
  styleUrl: './button.scss',
})
export class VlmButton extends PushButtonBase {
  readonly tabNum = input<number>();

  /** The browser would click again and again while the key is down. */
  protected holdEnter(event: Event): void {
    if ((event as KeyboardEvent).repeat) event.preventDefault();
  }
}
