import { Service } from '@angular/core';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../../../composer/fields/merge-field-item';
import type { FieldDialog, FieldEditor } from '../../../composer/fields/merge-fields-edit-service';
import { MergeFieldsEditService } from '../../../composer/fields/merge-fields-edit-service';
import { GmMergeFieldEditorComponent } from './gm-merge-field-editor';
import { GmMergeFieldEditorDialogComponent } from './gm-merge-field-editor-dialog';

/** For a message to many, fields have no values yet: it asks about recipients without one. */
@Service({ autoProvided: false })
export class GmMergeFieldsEditService extends MergeFieldsEditService {
  override async getFieldEditComponent(): Promise<FieldEditor> {
    return { component: GmMergeFieldEditorComponent, width: 625, height: 400 };
  }

  override async getFieldEditDialog(): Promise<FieldDialog> {
    const component = GmMergeFieldEditorDialogComponent;
    return { component, modalId: component.modalIdentifier };
  }

  override async getFieldsEditDialog(): Promise<undefined> {
    return undefined;
  }

  /** Each field has its own question: they follow one another until the user has had enough. */
  override async edit(request: MergeFieldsEditRequest, chip?: HTMLElement): Promise<MergeFieldsEditResult | undefined> {
    const fields: MergeFieldsEditRequest['fields'] = [];
    for (const field of request.fields) {
      const answer = await super.edit({ ...request, fields: [field] }, chip);
      if (!answer) break;
      fields.push(...answer.request.fields);
    }
    return fields.length ? { request: { ...request, fields }, updateContact: false } : undefined;
  }
}
