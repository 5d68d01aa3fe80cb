import { Service } from '@angular/core';
import type { MergeFieldDefinition, MergeFieldsEditRequest } from './merge-field-item';

/** The fields of the contact that a message goes to. */
@Service({ autoProvided: false })
export class MergeFieldsService {
  skipValidationCheck = false;
  transformMergeFields = false;
  hideMergeFieldTemplates = false;

  static wrapCustomFieldValue({ id }: Pick<MergeFieldDefinition, 'id'>): string {
    return `$[MF_${id}]`;
  }

  static createStaticMergeFields(): MergeFieldDefinition[] {
    return [
      { id: 'static.displayName', fieldName: 'Display Name', sortIndex: -3 },
      { id: 'static.firstName', fieldName: 'First Name', sortIndex: -2 },
      { id: 'static.lastName', fieldName: 'Last Name', sortIndex: -1 },
    ];
  }

  async loadCustomFields(): Promise<void> {}

  async finishMergeField(_request: MergeFieldsEditRequest | undefined, _updateContact: boolean): Promise<void> {}

  stringHasMergeFields(text: string | null | undefined): boolean {
    return Boolean(text?.includes('$[MF_'));
  }

  /** The text with values in place of the tokens, where the host wants it so. */
  transformResultString<T extends string | null | undefined>(text: T): T {
    return text;
  }
}
