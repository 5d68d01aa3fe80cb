import { booleanAttribute, Component, input } from '@angular/core';

@Component({
  selector: 'vlm-dialog3-body',
  template: `
    <div
      class="vlm-dialog3-body"
      [class.vlm-dialog3-scroll-area]="!noScroll()"
      [class.vlm-dialog3-scroll-area-mobile]="!noScrollMobile()"
      [class.vlm-scroll]="!noScrollMobile()"
      [class.has-secondary-button]="hasSecondaryButton()"
    >
      <ng-content />
    </div>
  `,
  styleUrl: './vlm-dialog3-body.scss',
})
export class VlmDialog3Body {
  readonly noScroll = input(false, { transform: booleanAttribute });
  readonly noScrollMobile = input(false, { transform: booleanAttribute });
  readonly hasSecondaryButton = input(false, { transform: booleanAttribute });
}
