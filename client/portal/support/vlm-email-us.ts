import { Directive, DOCUMENT, inject, input } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';

/** Has the user's mail program write to the support team. */
@Directive({ selector: '[vlmEmailUs]', host: { '(click)': 'open()' } })
export class VlmEmailUs {
  readonly emailSubject = input<string>();
  private readonly location = inject(DOCUMENT).location;

  open(): void {
    const subject = this.emailSubject();
    const query = subject ? `?subject=${encodeURIComponent(subject)}` : '';
    this.location.href = `mailto:${AppConfig.velmoraMail}${query}`;
  }
}
