import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { AdvancedSearchRequest } from '../api/queue-records';
import { AdvancedSearchConfigComponent } from './advanced-search-config';

export interface AdvancedSearchConfigData {
  request: AdvancedSearchRequest;
}

export interface AdvancedSearchConfigResult {
  request: AdvancedSearchRequest;
  /** The user wants to see no results, instead of searching. */
  reset: boolean;
}

/** The form of the advanced search on phones. */
@Component({
  selector: 'vlm-advanced-search-config-dialog',
  imports: [AdvancedSearchConfigComponent],
  template: `
    <vlm-advanced-search-config
      [request]="request"
      (onSearch)="answer({ request, reset: false })"
      (onReset)="answer({ request, reset: true })"
      (onClose)="answer()"
    />
  `,
})
export class AdvancedSearchConfigDialogComponent extends DialogBase<
  AdvancedSearchConfigData,
  AdvancedSearchConfigResult
> {
  protected readonly request = this.getData().request;
}
