import { Component, input, output } from '@angular/core';

/** The frame of a composer's side panels. */
@Component({
  selector: 'vlm-compose-panel',
  template: `
    <h4 class="vlm-panel-title">{{ title() }}</h4>
    <p class="vlm-panel-caption"><i [class]="icon()"></i>{{ caption() }}</p>
    <div class="vlm-panel-content"><ng-content /></div>
    <footer>
      <button type="button" class="vlm-panel-close" (click)="onClose.emit()">{{ closeText() }}</button>
    </footer>
  `,
  styleUrl: './panel-frame.scss',
})
export class PanelFrame {
  readonly title = input.required<string>();
  readonly icon = input.required<string>();
  readonly caption = input.required<string>();
  readonly closeText = input('Close');
  readonly onClose = output();
}
