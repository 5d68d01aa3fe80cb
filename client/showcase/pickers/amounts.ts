import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmArrowValue } from '../../kit/inputs/pickers/amounts/vlm-arrow-value';
import { VlmDurationInput } from '../../kit/inputs/pickers/amounts/vlm-duration-input';
import { VlmUpdownInput } from '../../kit/inputs/pickers/amounts/vlm-updown-input';
import { VlmRange } from '../../kit/inputs/validators/vlm-range';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-amounts',
  imports: [FormsModule, Sample, VlmArrowValue, VlmDurationInput, VlmRange, VlmUpdownInput],
  template: `
    <vlm-sample name="vlm-duration-input">
      <vlm-duration-input aria-label="Duration" [(ngModel)]="minutes" />
      <span>Reported: {{ minutes() }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-updown-input">
      <vlm-updown-input aria-label="Hours" postfix=" h" [min]="0" [max]="24" [(ngModel)]="hours" />
      <vlm-updown-input
        aria-label="Days"
        errorText="At least 1 day"
        [min]="0"
        [max]="5"
        [range]="[1, 5]"
        [(ngModel)]="days"
      />
      <span>Reported: {{ hours() }}, {{ days() }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-arrow-value">
      <vlm-arrow-value isPositive unit="%" [value]="1234.5" />
      <vlm-arrow-value precision="1.1-1" unit="%" [value]="4.25" />
    </vlm-sample>
  `,
})
export class Amounts {
  protected readonly minutes = signal<number | null>(90);
  protected readonly hours = signal(1);
  protected readonly days = signal(0);
}
