import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import { Directive, input, signal, viewChild } from '@angular/core';
import { optionalNumber } from '../control/input-transforms';
import { LabelledInputBase } from './labelled-input-base';

/** A text area that grows with its text, up to `maxRows`. */
@Directive()
export abstract class AreaInputBase extends LabelledInputBase<string, HTMLTextAreaElement> {
  readonly smaxlength = input(undefined, { transform: optionalNumber });
  readonly maxRows = input(undefined, { transform: optionalNumber });

  protected readonly isFocused = signal(false);
  private readonly autosize = viewChild.required(CdkTextareaAutosize);

  protected override showValue(): void {
    super.showValue();
    this.autosize().resizeToFitContent();
  }
}
