import { Directive, inject, TemplateRef } from '@angular/core';
import { VlmNotificationService } from './vlm-notification-service';

/** Marks a template that belongs to a toast. */
@Directive({ selector: '[vlmNotificationTemplate]' })
export class VlmNotificationTemplate {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  readonly notificationService = inject(VlmNotificationService);
}
