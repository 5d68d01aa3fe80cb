import { booleanAttribute, Component, effect, ElementRef, inject, input } from '@angular/core';
import { lockFields } from '../../inputs/control/lock-fields';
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

  constructor() {
    super();
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      if (!this.primaryLoading()) return;
      onCleanup(lockFields(element.parentElement, element.querySelector('.vlm-default-action button')));
    });
  }
}
