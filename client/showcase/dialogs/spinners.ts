import { Component, inject, signal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmGlobalImage } from '../../kit/dialogs/spinners/vlm-global-image';
import { VlmGlobalSpinner } from '../../kit/dialogs/spinners/vlm-global-spinner';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-spinners',
  imports: [Sample, VlmButton2, VlmContentSpinner, VlmGlobalImage, VlmGlobalSpinner, VlmLoadFailed, VlmSpinner],
  template: `
    <vlm-sample name="vlm-spinner"><vlm-spinner [show]="true" /></vlm-sample>
    <vlm-sample name="vlm-content-spinner">
      <vlm-button2 class="vlm-outline" (onClick)="showAll()">All for 2 seconds</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="isBusy.set(!isBusy())">Toggle the local one</vlm-button2>
    </vlm-sample>
    <vlm-sample name="Over text that can be read">
      <div class="vlm-area">
        <p>Dana Okafor, 202-555-0131, New patient</p>
        <p>Luis Prado, 202-555-0177, Braces</p>
        <p>Aiko Watanabe, 415-555-0120</p>
        <vlm-content-spinner name="thread" />
      </div>
      <div class="vlm-area">
        <p>Dana Okafor, 202-555-0131, New patient</p>
        <vlm-content-spinner local [show]="isBusy()" />
      </div>
    </vlm-sample>
    <vlm-sample name="vlm-load-failed">
      <vlm-load-failed (onRetry)="showAll()">The tags could not be loaded.</vlm-load-failed>
    </vlm-sample>
    <vlm-sample name="Over the whole window">
      <vlm-button2 class="vlm-outline" (onClick)="forAMoment(spinners.showGlobalSpinner.bind(spinners))"
        >vlm-global-spinner</vlm-button2
      >
      <vlm-button2 class="vlm-outline" (onClick)="forAMoment(spinners.showGlobalImage.bind(spinners))"
        >vlm-global-image</vlm-button2
      >
      <vlm-global-spinner name="showcase" />
      <vlm-global-image name="showcase" image="vlm-assets/images/velmora-mark.svg" />
    </vlm-sample>
  `,
  styles: `
    .vlm-area {
      position: relative;
      padding: var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-sm);
    }
  `,
})
export class Spinners {
  protected readonly spinners = inject(VlmSpinnerService);
  protected readonly isBusy = signal(true);

  protected showAll(): void {
    this.spinners.showContentSpinner(true);
    setTimeout(() => this.spinners.showContentSpinner(false), 2000);
  }

  protected forAMoment(show: (show: boolean, name?: string) => void): void {
    show(true, 'showcase');
    setTimeout(() => show(false, 'showcase'), 2000);
  }
}
