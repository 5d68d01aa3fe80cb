import { Directive, inject } from '@angular/core';
import { latinize } from '../latinize/latinize';
import { VlmTagifyService } from '../tagify/vlm-tagify-service';
import { TextCorrection } from './text-correction';

@Directive({ selector: '[vlmLatinizeDir]' })
export class VlmLatinizeDir extends TextCorrection {
  private readonly vlmTagifyService = inject(VlmTagifyService, { optional: true });

  protected override fix(text: string): string {
    // A merge-field editor leaves what is typed as it is, and makes its value plain itself.
    return this.vlmTagifyService?.isInitialized ? text : latinize(text);
  }
}
