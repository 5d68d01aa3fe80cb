import { computed, inject, Injector, Service, signal } from '@angular/core';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import type { ComposeConfig } from '../compose-config';
import { MergeFieldsService } from '../fields/merge-fields-service';
import { ReviewsFieldsService } from '../fields/reviews-fields-service';
import { UserMergeFieldsService } from '../fields/user-merge-fields-service';
import { locationTag } from '../fields/location-tag';

/** The text in one composer, and the fields that can stand in it. */
@Service({ autoProvided: false })
export class ComposedText {
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly userMergeFieldsService = inject(UserMergeFieldsService);
  private readonly vlmTagifyService = inject(VlmTagifyService);
  private readonly injector = inject(Injector);

  /** With the tokens of its fields. */
  readonly value = signal<string | null>(null);
  readonly trimmed = computed(() => (this.value() ?? '').trimEnd());
  private blanks = '';
  readonly hasLocationRequest = computed(() => !!this.value()?.includes(locationTag.value));

  /** As it was written, with the blanks at its end, behind which the next word may follow. */
  get written(): string {
    return this.trimmed() + this.blanks;
  }

  get toSend(): string | null {
    return this.filled(this.value());
  }

  /** With the values of its fields, where the host wants it so. */
  filled(text: string | null): string | null {
    // The contact's come last: whatever they hold is no field of the user's.
    return this.mergeFieldsService.transformResultString(this.userMergeFieldsService.transformResultString(text));
  }

  /** What the host wants of the fields. */
  setUp({ hasLocationRequest, mergeFields = {}, reviewsFields }: ComposeConfig): void {
    const { skipValidationCheck = false, transformMergeFields = false, hideMergeFieldTemplates = false } = mergeFields;
    if (!this.vlmTagifyService.isInitialized) this.vlmTagifyService.initialize({ tags: [] });
    if (hasLocationRequest) this.vlmTagifyService.addToWhitelist(locationTag);
    // It knows the requests in drafts and templates, also before the list of campaigns was ever opened.
    if (reviewsFields?.enabled) this.injector.get(ReviewsFieldsService);
    Object.assign(this.mergeFieldsService, { skipValidationCheck, transformMergeFields, hideMergeFieldTemplates });
    this.userMergeFieldsService.skipValidationCheck = skipValidationCheck;
    this.userMergeFieldsService.setTransformMode(mergeFields.transformUserMergeFields ?? false);
  }

  /** Takes over what was typed. */
  take(text: string, blanks: string): void {
    this.value.set(text || null);
    this.blanks = blanks;
  }

  /** Puts another text in the place of the present one. */
  show(text: string | null): void {
    this.take(text?.trimEnd() ?? '', /\s*$/.exec(text ?? '')![0]);
    // The editor must not bring back what was there before: it may have been meant for someone else.
    this.vlmTagifyService.updateValueFromExternal(text ?? '');
  }

  /** Asks the recipient for their location, at the caret, or no longer. */
  toggleLocationRequest(): void {
    if (this.hasLocationRequest()) this.vlmTagifyService.removeTags([locationTag]);
    else this.vlmTagifyService.insertTag(locationTag);
  }
}
