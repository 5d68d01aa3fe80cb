import { Directive, inject, ViewContainerRef } from '@angular/core';
import { DialogService } from './dialog-service';

/** Marks the place in the root page at which dialogs are created. */
@Directive({ selector: '[vlmDialogHost]' })
export class VlmDialogHost {
  constructor() {
    inject(DialogService).setDialogHost(inject(ViewContainerRef));
  }
}
