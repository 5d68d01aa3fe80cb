/*
 * Puts an icon, a caption and a footer button around whatever content the parent projects into it.
 */
import { Component, input, output } from '@angular/core';

/** The frame of a composer's side panels. */
@Component({
  selector: 'vlm-compose-panel',
  template: `
    <h4><i [class]="icon()"></i>{{ caption() }}</h4>
    <div class="vlm-panel-content"><ng-content /></div>
    <footer>
      <button type="button" class="vlm-panel-close" (click)="onClose.emit()">{{ closeText() }}</button>
    </footer>
  `,
  styleUrl: './panel-frame.scss',
})
export class PanelFrame {
  readonly icon = input.required<string>();
  readonly caption = input.required<string>();
  readonly closeText = input('Close');
  /**
   * The frame does not close itself: the parent has to act on this.
   */
  readonly onClose = output();
}
