import { Directive } from '@angular/core';
import { latinize } from '../latinize/latinize';
import { TextCorrection } from './text-correction';

@Directive({ selector: '[vlmLatinizeDir]' })
export class VlmLatinizeDir extends TextCorrection {
  protected override readonly fix = latinize;
}
