import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** A message text without its review requests, which are for the contact only. */
@Pipe({ name: 'vlmHideReviewRequest' })
export class HideReviewRequestPipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T): T {
    return (text ? text.replace(/\[review:\d+\]/g, '') : text) as T;
  }
}
