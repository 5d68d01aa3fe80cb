import { Component, input, output } from '@angular/core';
import type { AutoSignature } from '../../../core/lookups/lookup-records';

/** The signatures that can stand under a message. */
@Component({ selector: 'vlm-message-signature', template: '' })
export class MessageSignatureComponent {
  readonly autoSignatures = input<AutoSignature[]>([]);
  readonly onSelect = output<AutoSignature>();
}
