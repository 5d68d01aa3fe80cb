/*
 * Follows the check results on the composer's bus and adds or removes its template accordingly, as
 * long as its input is true.
 */
import { Directive, effect, inject, input, signal, TemplateRef, ViewContainerRef } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { ComposeMessageService } from '../../bus/compose-message-service';

/** Shows its content while merge fields of the message lack their values. */
@Directive({ selector: '[vlmMergeFieldCheck]' })
export class VlmMergeFieldCheck {
  readonly vlmMergeFieldCheck = input.required<boolean>();

  private readonly isInvalid = signal(false);
  private readonly subscriptions = unsubscribeAll();
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly viewContainer = inject(ViewContainerRef);

  constructor() {
    // Without a composer around it there is nothing to follow, and the content stays hidden.
    const bus = inject(ComposeMessageService, { optional: true });
    this.subscriptions['check'] = bus?.subscribeMessageCheckValidation(({ isValid, type }) => {
      // A failure of another type says nothing about merge fields, so it leaves the state as it
      // is; a valid result clears it.
      if (isValid || type === 'mergeField') this.isInvalid.set(!isValid);
    });
    effect(() => {
      // Removes the content when either condition ends, and prevents a second copy when the effect
      // runs again.
      this.viewContainer.clear();
      if (this.isInvalid() && this.vlmMergeFieldCheck()) this.viewContainer.createEmbeddedView(this.template);
    });
  }
}
