import { Directive, inject } from '@angular/core';
import { StringUtilService } from '../../../core/text/string-util-service';
import { TextCorrection } from './text-correction';

@Directive({ selector: '[vlmUrlProtocolFix]' })
export class VlmUrlProtocolFix extends TextCorrection {
  private readonly stringUtilService = inject(StringUtilService);

  protected override fix(text: string): string {
    return this.stringUtilService.fixUrlProtocol(text);
  }
}
