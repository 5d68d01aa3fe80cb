import { Directive, inject } from '@angular/core';
import { MergeFieldsEditService } from '../merge-fields-edit-service';

/** A click asks for the values that the message lacks. */
@Directive({ selector: '[vlmMergeFieldsEditDialog]', host: { '(click)': 'mergeFieldsEditService.editMergeFields()' } })
export class VlmMergeFieldsEditDialog {
  protected readonly mergeFieldsEditService = inject(MergeFieldsEditService);
}
