import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { DomainUtilsService } from '../../core/text/domain-utils-service';

/** How much a template's text takes, such as "2 texts (170 chars)"; in short without the characters. */
@Pipe({ name: 'vlmTemplateHint' })
export class TemplateHintPipe implements PipeTransform {
  private readonly domainUtilsService = inject(DomainUtilsService);

  transform(text: string | null | undefined, isShort = false): string {
    const count = this.domainUtilsService.getMessagesCount(text);
    const texts = `${count} ${count < 2 ? 'text' : 'texts'}`;
    return isShort ? texts : `${texts} (${text?.length ?? 0} chars)`;
  }
}
