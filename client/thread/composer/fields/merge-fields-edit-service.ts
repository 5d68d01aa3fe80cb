import { Service } from '@angular/core';

/** Which editors a composer opens for its merge fields; a host may provide others. */
@Service({ autoProvided: false })
export class MergeFieldsEditService {
  async editMergeFields(): Promise<void> {}
}
