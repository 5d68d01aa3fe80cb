import { computed, inject, Service, signal } from '@angular/core';
import { MergeFieldsService } from '../fields/merge-fields-service';
import { UserMergeFieldsService } from '../fields/user-merge-fields-service';
import { locationTag } from '../location/location-tag';

/** The text in one composer. */
@Service({ autoProvided: false })
export class ComposedText {
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly userMergeFieldsService = inject(UserMergeFieldsService);

  /** With the tokens of its fields. */
  readonly value = signal<string | null>(null);
  readonly hasLocationRequest = computed(() => !!this.value()?.includes(locationTag.value));

  /** With the values of its fields, where the host wants it so. */
  get toSend(): string | null {
    // The contact's come last: whatever they hold is no field of the user's.
    return this.mergeFieldsService.transformResultString(
      this.userMergeFieldsService.transformResultString(this.value()),
    );
  }
}
