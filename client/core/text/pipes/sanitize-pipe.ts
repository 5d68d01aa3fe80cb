import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import type { SafeHtml } from '@angular/platform-browser';
import { MessageMarkupService } from '../message-markup-service';

/** A message text as it was typed, with its line breaks (unless the mode is "singleLine") and links. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmSanitize' })
export class SanitizePipe implements PipeTransform {
  private readonly messageMarkupService = inject(MessageMarkupService);

  transform<T extends string | null | undefined>(text: T, mode?: string, title?: string): T | SafeHtml {
    return text ? this.messageMarkupService.process(text, mode, title, true) : text;
  }
}
