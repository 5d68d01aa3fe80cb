import { Directive, inject, input } from '@angular/core';
import { StandardDialog2Service } from './standard-dialog2-service';

export interface BlackDetails {
  /** The identifier of a dialog that the page declares. */
  id: string;
  dataItem: unknown;
  customClass?: string;
}

/** A click on the element opens its details. */
@Directive({ selector: '[vlmBlackDetailsDialog]', host: { '(click)': 'open()' } })
export class VlmBlackDetailsDialog {
  readonly vlmBlackDetailsDialog = input.required<BlackDetails>();
  private readonly standardDialog2Service = inject(StandardDialog2Service);

  protected open(): void {
    const { id, dataItem, customClass } = this.vlmBlackDetailsDialog();
    void this.standardDialog2Service.showBlackDetails(id, dataItem, customClass);
  }
}
