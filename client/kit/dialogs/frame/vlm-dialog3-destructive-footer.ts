import { booleanAttribute, Component, input } from '@angular/core';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogFooterBase } from './dialog-footer-base';

@Component({
  selector: 'vlm-dialog3-destructive-footer',
  imports: [VlmButton2],
  template: `
    @if (dismissiveText(); as text) {
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" (onClick)="cancel()">{{ text }}</vlm-button2>
    }
    @if (destructiveText(); as text) {
      <vlm-button2
        submit
        class="vlm-destructive-button vlm-solid"
        [disabled]="destructiveDisabled()"
        (onClick)="submit()"
        >{{ text }}</vlm-button2
      >
    }
  `,
  styleUrl: './vlm-dialog3-footer.scss',
})
export class VlmDialog3DestructiveFooter extends DialogFooterBase {
  readonly destructiveText = input<string | null>();
  readonly destructiveDisabled = input(false, { transform: booleanAttribute });
}
