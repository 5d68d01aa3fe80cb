import { Component, input } from '@angular/core';

/** Names the tags that a message carries. */
@Component({
  selector: 'vlm-message-tags-panel',
  template: `
    @for (tag of tags(); track $index) {
      <div>{{ tag.name }}</div>
    } @empty {
      Tags
    }
  `,
})
export class VlmMessageTagsPanel {
  readonly tags = input<readonly { name: string }[]>();
}
