import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmCodeInput } from '../../kit/inputs/text/vlm-code-input';
import { VlmEditInput } from '../../kit/inputs/text/vlm-edit-input';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmMdNumberInput } from '../../kit/inputs/text/vlm-md-number-input';
import { VlmMdPassword } from '../../kit/inputs/text/vlm-md-password';
import { VlmPasteBox } from '../../kit/inputs/text/vlm-paste-box';
import { VlmSimpleInput } from '../../kit/inputs/text/vlm-simple-input';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-text-fields',
  imports: [
    FormsModule,
    Sample,
    VlmCodeInput,
    VlmEditInput,
    VlmErrorsSlot,
    VlmMdAreaInput,
    VlmMdInput,
    VlmMdNumberInput,
    VlmMdPassword,
    VlmPasteBox,
    VlmSimpleInput,
  ],
  templateUrl: './text-fields.html',
  styles: `
    vlm-md-input,
    vlm-md-password,
    vlm-md-number-input,
    vlm-md-area-input,
    vlm-edit-input,
    vlm-code-input {
      width: 320px;
      max-width: 100%;
      align-self: flex-start;
    }
  `,
})
export class TextFields {
  protected readonly variants = [
    'vlm-md-input-white-edit',
    'vlm-md-input-grey-edit',
    'vlm-md-input-grey',
    'vlm-md-input-blue-text',
    'vlm-md-input-contact',
    'vlm-title-edit',
  ];
  protected readonly empty = signal('');
  protected readonly name = signal('Dana');
  protected readonly phone = signal('202-555-01');
  protected readonly password = signal('sample password');
  protected readonly minutes = signal<number | null>(15);
  protected readonly notes = signal('Prefers mornings.\nAllergic to latex.');
  protected readonly days = signal<number | null>(30);
  protected readonly code = signal('');
}
