import { Component, input } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';

/** All of a contact's tags, one below the other. */
@Component({
  selector: 'vlm-contact-tags-panel',
  template: `
    @for (tag of tags(); track tag.id) {
      <div><i [style.background]="tag.tagColor"></i>{{ tag.tagName }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 250px;
    }

    div {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    i {
      display: inline-block;
      width: 9px;
      height: 9px;
      margin-right: var(--space-2);
      border-radius: 50%;
    }
  `,
})
export class VlmContactTagsPanel {
  readonly tags = input.required<readonly ContactTag[]>();
}
