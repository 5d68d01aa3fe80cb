import { Component, input } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';

/** A button for a tag that can be chosen: a dot in its colour, or all of it once it is. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- a native button with the looks of a tag
  selector: 'button[vlmTagToggle]',
  template: '<ng-content />',
  styleUrl: './vlm-tag-toggle.scss',
  host: {
    type: 'button',
    '[style.--tag]': 'vlmTagToggle().tagColor',
    '[style.--contrast]': 'vlmTagToggle().contrastColor',
    '[attr.aria-pressed]': 'isChosen()',
  },
})
export class VlmTagToggle {
  readonly vlmTagToggle = input.required<Pick<ContactTag, 'tagColor' | 'contrastColor'>>();
  readonly isChosen = input(false);
}
