import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import type { SafeHtml } from '@angular/platform-browser';
import { MessageMarkupService } from '../message-markup-service';

/** Like `vlmSanitize`, for a text whose merge fields have become chips: its harmless markup takes effect. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmSanitizeAsync' })
export class SanitizeAsyncPipe implements PipeTransform {
  private readonly messageMarkupService = inject(MessageMarkupService);

  async transform<T extends string | null | undefined>(
    markup: T,
    mode?: string,
    title?: string,
  ): Promise<T | SafeHtml> {
    return markup ? this.messageMarkupService.process(markup, mode, title, false) : markup;
  }
}
