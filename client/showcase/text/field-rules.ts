import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';
import { VlmCopy } from '../../kit/inputs/behaviour/vlm-copy';
import { VlmLatinizeDir } from '../../kit/inputs/behaviour/vlm-latinize-dir';
import { VlmRemoveNonDigPasteDirective } from '../../kit/inputs/behaviour/vlm-remove-non-dig-paste-directive';
import { VlmUrlProtocolFix } from '../../kit/inputs/behaviour/vlm-url-protocol-fix';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmMdNumberInput } from '../../kit/inputs/text/vlm-md-number-input';
import { VlmEmail, VlmPhone, VlmUri } from '../../kit/inputs/validators/edit-validators';
import { VlmCardNumber } from '../../kit/inputs/validators/vlm-card-number';
import { VlmRange } from '../../kit/inputs/validators/vlm-range';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-field-rules',
  imports: [
    CbContent,
    FormsModule,
    Sample,
    VlmButton2,
    VlmCardNumber,
    VlmCopy,
    VlmEmail,
    VlmLatinizeDir,
    VlmMdInput,
    VlmMdNumberInput,
    VlmPhone,
    VlmPopperTooltip,
    VlmRange,
    VlmRemoveNonDigPasteDirective,
    VlmUri,
    VlmUrlProtocolFix,
  ],
  template: `
    <vlm-sample name="Rules, judged while typing">
      <vlm-md-input label="Email" vlmEmail [(ngModel)]="email" />
      <vlm-md-input label="Phone number" vlmPhone [(ngModel)]="phone" />
      <vlm-md-input
        label="Card number"
        vlmCardNumber
        errorText="Please enter a valid credit card number"
        [(ngModel)]="card"
      />
      <vlm-md-number-input
        label="Minutes"
        errorText="Please enter a whole number between 1 and 180."
        [range]="[1, 180]"
        [(ngModel)]="minutes"
      />
    </vlm-sample>
    <vlm-sample name="Corrections">
      <vlm-md-input label="Plain letters and marks" vlmLatinizeDir [(ngModel)]="text" />
      <vlm-md-input label="Web address" vlmUrlProtocolFix vlmUri [(ngModel)]="url" />
      <vlm-md-input label="Paste a phone number" vlmRemoveNonDigPasteDirective [(ngModel)]="pasted" />
    </vlm-sample>
    <vlm-sample name="Copying">
      <vlm-button2
        class="vlm-outline"
        vlmPopperTooltip="Copied"
        [suppressMouseTriggers]="true"
        #copied="vlmPopperTooltip"
        [delay]="0"
        [cbContent]="url()"
        [vlmCopy]="copied"
      >
        Copy the web address
      </vlm-button2>
    </vlm-sample>
  `,
  styles: `
    vlm-md-input,
    vlm-md-number-input {
      width: 320px;
      max-width: 100%;
      align-self: flex-start;
    }
  `,
})
export class FieldRules {
  protected readonly email = signal('');
  protected readonly phone = signal('');
  protected readonly card = signal('4111 1111 1111 1112');
  protected readonly minutes = signal<number | null>(200);
  protected readonly text = signal('');
  protected readonly url = signal('https://harbor.example');
  protected readonly pasted = signal('');
}
