import { Component, input } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmPopperTooltip } from '../popups/vlm-popper-tooltip';
import { VlmContactTagsPanel } from './vlm-contact-tags-panel';

/** A contact's tags: the first ones as chips, and all of them under the pointer. */
@Component({
  selector: 'vlm-tag-chips',
  imports: [VlmContactTagsPanel, VlmPopperTooltip],
  template: `
    <span class="vlm-tag-chips" [vlmPopperTooltip]="all" [tooltipMobileDisable]="true">
      @for (tag of firstTags(); track tag.id) {
        <span class="vlm-tag-chips__chip" [style.--tag]="tag.tagColor">{{ tag.tagName }}</span>
      }
      @if (tags().length > firstTags().length) {
        <span class="vlm-tag-chips__rest">+{{ tags().length - firstTags().length }}</span>
      }
    </span>
    <ng-template #all><vlm-contact-tags-panel [tags]="tags()" /></ng-template>
  `,
  styleUrl: './vlm-tag-chips.scss',
})
export class VlmTagChips {
  readonly tags = input.required<readonly ContactTag[]>();
  readonly firstTags = input.required<readonly ContactTag[]>();
}
