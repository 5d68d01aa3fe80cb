/*
 * Builds and recognises the $[UMF_…] tokens that stand for data of the user who writes, and lists
 * three static fields. Loading, transform mode and replacement do nothing here, so a text keeps
 * its tokens.
 */
import { Service } from '@angular/core';
import type { MergeFieldDefinition } from './merge-field-item';

/** The fields of the user who writes. */
@Service({ autoProvided: false })
export class UserMergeFieldsService {
  skipValidationCheck = false;
  hideMergeFieldTemplates = false;

  static wrapCustomFieldValue({ id }: Pick<MergeFieldDefinition, 'id'>): string {
    return `$[UMF_${id}]`;
  }

  static createStaticUserFields(): MergeFieldDefinition[] {
    return [
      { id: 'static.userFirstName', fieldName: 'My First Name', sortIndex: 1 },
      { id: 'static.userLastName', fieldName: 'My Last Name', sortIndex: 2 },
      { id: 'static.userEmail', fieldName: 'My Email', sortIndex: 3 },
    ];
  }

  async loadCustomFields(): Promise<void> {}

  setTransformMode(_isOn: boolean): void {}

  stringHasMergeFields(text: string | null | undefined): boolean {
    // Looks for the opening alone, so a token without its closing bracket counts too; null gives
    // false.
    return Boolean(text?.includes('$[UMF_'));
  }

  transformResultString<T extends string | null | undefined>(text: T): T {
    return text;
  }
}
