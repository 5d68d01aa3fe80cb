import { booleanAttribute, Component, input, output, signal } from '@angular/core';

@Component({
  selector: 'vlm-button',
  template: `
    <button
      class="vlm-button vlm-button-component"
      [type]="submit() ? 'submit' : 'button'"
      [disabled]="disabled()"
      [attr.tabindex]="tabNum()"
      [attr.aria-busy]="loading() || null"
      (click)="click($event)"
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
export class VlmButton {
  readonly loading = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly submit = input(false, { transform: booleanAttribute });
  readonly tabNum = input<number>();
  readonly onClick = output<Event>();

  /** Set by a directive on this element that checks each click first and then emits `onClick` itself. */
  supress = false;
  /** What such a directive has the button say in place of its caption. */
  readonly otherCaption = signal<string | undefined>(undefined);

  protected click(event: Event): void {
    if (this.loading()) event.preventDefault();
    else if (!this.disabled() && !this.supress) this.onClick.emit(event);
  }

  /** The browser would click again and again while the key is down. */
  protected holdEnter(event: Event): void {
    if ((event as KeyboardEvent).repeat) event.preventDefault();
  }
}
