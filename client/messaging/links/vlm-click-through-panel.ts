import { Component } from '@angular/core';

/** Who has followed the links of a message. */
@Component({ selector: 'vlm-click-through-panel', template: '' })
export class VlmClickThroughPanel {
  async load(_messageId: number): Promise<void> {}
}
