import { Component, signal } from '@angular/core';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmSlideButton } from '../../kit/dialogs/buttons/vlm-slide-button';
import { Sample } from '../sample';

const kinds = ['vlm-action-button', 'vlm-passive-button', 'vlm-destructive-button'];
const fillings = ['vlm-solid', 'vlm-outline', 'vlm-text'];

@Component({
  selector: 'vlm-showcase-buttons',
  imports: [Sample, VlmButton, VlmButton2, VlmSlideButton],
  template: `
    @for (filling of fillings; track filling) {
      <vlm-sample [name]="'vlm-button2, ' + filling">
        @for (kind of kinds; track kind) {
          <vlm-button2 class="{{ kind }} {{ filling }}" (onClick)="count()">Save</vlm-button2>
          <vlm-button2 class="{{ kind }} {{ filling }}" disabled (onClick)="count()">Disabled</vlm-button2>
          <vlm-button2 class="{{ kind }} {{ filling }}" loading (onClick)="count()">Loading</vlm-button2>
        }
      </vlm-sample>
    }
    <vlm-sample name="vlm-button2 with icons">
      <vlm-button2 leftIcon="fal fa-pen-to-square" (onClick)="count()">Compose Message</vlm-button2>
      <vlm-button2 class="vlm-outline" leftIcon="fal fa-sliders" (onClick)="count()">Sort &amp; Filter</vlm-button2>
      <vlm-button2 class="vlm-text" rightIcon="fal fa-chevron-right" (onClick)="count()">Next</vlm-button2>
    </vlm-sample>
    <vlm-sample name="vlm-button">
      <vlm-button class="vlm-main-primary-button" (onClick)="count()">Save</vlm-button>
      <vlm-button disabled (onClick)="count()">Disabled</vlm-button>
      <vlm-button loading (onClick)="count()">Loading</vlm-button>
      <vlm-button class="vlm-main-delete-button" (onClick)="count()">YES, DELETE</vlm-button>
    </vlm-sample>
    <vlm-sample name="vlm-slide-button">
      <vlm-slide-button iconClass="fal fa-arrow-right" (onClick)="count()">Cancel request</vlm-slide-button>
    </vlm-sample>
    <vlm-sample name="Reported presses">{{ presses() }}</vlm-sample>
  `,
})
export class Buttons {
  protected readonly kinds = kinds;
  protected readonly fillings = fillings;
  protected readonly presses = signal(0);

  protected count(): void {
    this.presses.update((presses) => presses + 1);
  }
}
