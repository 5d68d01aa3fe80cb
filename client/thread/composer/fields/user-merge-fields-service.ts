import { Service } from '@angular/core';

/** The fields of the user who writes. */
@Service({ autoProvided: false })
export class UserMergeFieldsService {
  skipValidationCheck = false;

  async loadCustomFields(): Promise<void> {}

  setTransformMode(_isOn: boolean): void {}

  stringHasMergeFields(text: string | null | undefined): boolean {
    return Boolean(text?.includes('$[UMF_'));
  }

  transformResultString<T extends string | null | undefined>(text: T): T {
    return text;
  }
}
