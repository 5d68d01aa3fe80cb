import type { OnDestroy, OnInit } from '@angular/core';
import { Component, contentChild, inject, input, TemplateRef } from '@angular/core';
import { DialogService } from './dialog-service';

/**
 * Declares a dialog in a screen's template. `openDialog` shows what the inner template holds and hands it the data:
 * `<vlm-dialog identifier="brand"><ng-template let-brand>…</ng-template></vlm-dialog>`.
 */
@Component({ selector: 'vlm-dialog', template: '' })
export class VlmDialog implements OnInit, OnDestroy {
  readonly identifier = input.required<string>();
  readonly hideDelay = input(500);

  private readonly dialogService = inject(DialogService);
  private readonly content = contentChild.required<TemplateRef<{ $implicit: unknown }>>(TemplateRef);
  private forget?: () => void;

  ngOnInit(): void {
    this.forget = this.dialogService.declareDialog(this.identifier(), {
      content: this.content(),
      hideDelay: this.hideDelay(),
    });
  }

  ngOnDestroy(): void {
    this.forget?.();
  }
}
