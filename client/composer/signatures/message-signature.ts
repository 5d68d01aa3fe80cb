import { Component, input, output, signal } from '@angular/core';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { SignatureList } from './signature-list';

/** The signatures that can stand under a message. */
@Component({
  selector: 'vlm-message-signature',
  imports: [SignatureList],
  template: `
    <vlm-signature-list
      [signatures]="autoSignatures()"
      [selectedId]="selectedAutoSignature()?.id"
      (choice)="selectSignature($event)"
    />
  `,
})
export class MessageSignatureComponent {
  readonly autoSignatures = input<AutoSignature[]>([]);
  readonly onSelect = output<AutoSignature>();

  /** The last one chosen here; the composer's own button shows what the message has. */
  readonly selectedAutoSignature = signal<AutoSignature | undefined>(undefined);

  selectSignature(signature: AutoSignature): void {
    this.selectedAutoSignature.set(signature);
    this.onSelect.emit(signature);
  }
}
