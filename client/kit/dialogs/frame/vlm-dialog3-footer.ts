import { booleanAttribute, Component, effect, ElementRef, inject, input } from '@angular/core';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { focusFirstError } from '../../inputs/control/first-error-focus';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogFooterBase } from './dialog-footer-base';

@Component({
  selector: 'vlm-dialog3-footer',
  imports: [VlmButton2],
  template: `
    @if (dismissiveText(); as text) {
      <vlm-button2
        class="vlm-passive-button vlm-text"
        [class.vlm-default-action]="!primaryText()"
        (onClick)="cancel()"
        >{{ text }}</vlm-button2
      >
    }
    @if (secondaryText(); as text) {
      <vlm-button2 class="vlm-passive-button vlm-outline" (onClick)="secondarySubmit()">{{ text }}</vlm-button2>
    }
    @if (primaryText(); as text) {
      <vlm-button2
        submit
        class="vlm-action-button vlm-solid vlm-default-action"
        [disabled]="primaryDisabled()"
        [loading]="primaryLoading()"
        (onClick)="submit()"
        >{{ text }}</vlm-button2
      >
    }
  `,
  styleUrl: './vlm-dialog3-footer.scss',
})
export class VlmDialog3Footer extends DialogFooterBase {
  readonly primaryText = input<string | null>();
  readonly primaryDisabled = input(false, { transform: booleanAttribute });
  readonly primaryLoading = input(false, { transform: booleanAttribute });
  readonly secondaryText = input<string | null>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    super();
    effect((onCleanup) => {
      if (this.primaryLoading()) onCleanup(this.lockBody());
    });
  }

  /** What is typed while the request runs would be lost once the dialog closes. */
  private lockBody(): () => void {
    const body = this.element.parentElement?.querySelector<HTMLElement>(':scope > vlm-dialog3-body');
    const button = this.element.querySelector<HTMLElement>('.vlm-default-action button');
    const focused = document.activeElement as HTMLElement | null;
    const isInBody = body?.contains(focused);
    if (isInBody) button?.focus();
    body?.toggleAttribute('inert', true);
    return () => {
      body?.toggleAttribute('inert', false);
      if (document.activeElement !== button) return;
      if (isInBody) focused?.focus();
      void nextPaint().then(() => focusFirstError(this.element.parentElement));
    };
  }
}
