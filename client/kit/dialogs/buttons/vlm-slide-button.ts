import { Component, input, output } from '@angular/core';

/** An action inside an opened list row. */
@Component({
  selector: 'vlm-slide-button',
  template: `
    <div class="vlm-slide-button">
      <button type="button" class="vlm-slide-button-inner" (click)="onClick.emit($event)">
        <ng-content />
        <i class="vlm-slide-button-icon {{ iconClass() }}"></i>
      </button>
    </div>
  `,
  styleUrl: './vlm-slide-button.scss',
})
export class VlmSlideButton {
  readonly iconClass = input('');
  readonly onClick = output<Event>();
}
