import type { Signal } from '@angular/core';
import { computed, inject, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { MergeFieldType, MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeValidationRequest, ComposeValidationResult, ComposeValidator } from '../bus/compose-records';
import { fieldsInMessage } from './fields-in-message';
import type {
  BuiltInField,
  MergeFieldDefinition,
  MergeFieldItem,
  MergeFieldsEditRequest,
  MergeFieldValue,
} from './merge-field-item';
import { MergeFieldMissingBehavior } from './merge-field-item';
import { MergeFieldsEditService } from './merge-fields-edit-service';

type ByField<T> = Partial<Record<number | string, T>>;

/**
 * The merge fields of one kind in one composer. Everything follows from four facts: which fields there are, what is on
 * record for them, what was decided for this message, and which of them stand in it.
 */
export abstract class MergeFieldsBase implements ComposeValidator {
  /** Templates with such fields are not offered. */
  hideMergeFieldTemplates = false;

  /** Those still offered. */
  readonly mergeFields = computed(() => this.items().filter((item) => !this.isSelected(item)));
  readonly selectedMergeFields = computed(() => this.items().filter((item) => this.isSelected(item)));

  protected readonly customFields = signal<readonly MergeFieldDefinition[]>([]);
  protected readonly bus = inject(ComposeMessageService, { optional: true });
  protected readonly mergeFieldsEditService = inject(MergeFieldsEditService, { optional: true });
  protected readonly subscriptions = unsubscribeAll();
  /** The latest of their kind: an earlier one's answer is ignored. */
  protected readonly requests: { fields?: Promise<unknown>; values?: Promise<unknown> } = {};

  private readonly tagify = inject(VlmTagifyService, { optional: true });
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly isUnchecked = signal(false);
  private readonly isTransforming = signal(false);
  private readonly values = signal<ByField<MergeFieldValue>>({});
  private readonly decisions = signal<ByField<Partial<MergeFieldItem>>>({});
  private readonly selectedIds: Signal<readonly (number | string)[]>;
  private readonly items = computed(() =>
    this.customFields().map((customField): MergeFieldItem => {
      const decision = this.decisions()[customField.id];
      const field = decision?.field?.fieldValue ? decision.field : this.values()[customField.id];
      return { ...decision, customField, field };
    }),
  );
  private readonly labels = computed(
    () => new Map(this.items().map((item) => [this.wrap(item.customField), labelOf(item)])),
  );
  /** The editors hold these very records, so they are changed in place. */
  private tags = new Map<string, MergeTag>();
  private readonly tokens: RegExp;

  protected constructor(
    private readonly type: MergeFieldType,
    private readonly wrap: (field: Pick<MergeFieldDefinition, 'id'>) => string,
    builtIn: readonly BuiltInField[],
  ) {
    // Those of a dashboard go by their number.
    const ids = ['\\d+', ...builtIn.map(({ id }) => id)].join('|');
    this.tokens = new RegExp(wrap({ id: `(?:${ids})` }).replace(/[$[\]]/g, '\\$&'), 'g');
    this.selectedIds = fieldsInMessage(type, () => void this.checkMergeFields());
    this.bus?.registerValidator(this);
    this.subscriptions['reset'] = this.bus?.subscribeReset(() => this.forgetDecisions());
    this.subscriptions['click'] = this.tagify?.clickTag$.subscribe(({ elm, tag }) => {
      const item = this.selectedMergeFields().find((field) => this.wrap(field.customField) === tag.value);
      if (item) void this.edit([item], elm);
    });
  }

  /** Fields without a value are no fault. */
  get skipValidationCheck(): boolean {
    return this.isUnchecked();
  }
  set skipValidationCheck(isUnchecked: boolean) {
    this.isUnchecked.set(isUnchecked);
    this.applyMergeFieldsValues();
  }

  /** Messages leave with values in place of the tokens. */
  get transformMergeFields(): boolean {
    return this.isTransforming();
  }
  set transformMergeFields(isTransforming: boolean) {
    this.isTransforming.set(isTransforming);
    this.applyMergeFieldsValues();
  }

  /** Whether the client has to know the values before a message may leave. */
  protected get needsValues(): boolean {
    return true;
  }

  /** Whether there is anybody for whom the user could give values. */
  protected get canEdit(): boolean {
    return this.needsValues && !this.skipValidationCheck;
  }

  async validate(req: ComposeValidationRequest): Promise<ComposeValidationResult> {
    const missing = await this.findMissing();
    if (!missing.length) return { isValid: true, req, type: 'mergeField' };
    if (req.source === 'submit') void this.edit(missing);
    return { isValid: false, req, type: 'mergeField', text: 'Update Fields' };
  }

  /** Takes over what was decided for the fields of a message. */
  async finishMergeField(request: MergeFieldsEditRequest | undefined, _updateContact: boolean): Promise<void> {
    if (!request) return;
    const decided = request.fields.map(
      ({ origin, field, missingBehavior, replacementText }) =>
        [origin.customField.id, { field, missingBehavior, replacementText }] as const,
    );
    this.decisions.update((decisions) => ({ ...decisions, ...Object.fromEntries(decided) }));
    this.applyMergeFieldsValues();
    await this.checkMergeFields();
  }

  /** Puts a field into the message, at the caret. */
  addMergeField({ customField }: MergeFieldItem): void {
    const tag = this.tags.get(this.wrap(customField));
    if (tag) this.tagify?.insertTag(tag);
  }

  /** Whether the user is to be warned that the field is empty. */
  lacksValue(item: MergeFieldItem): boolean {
    return !this.skipValidationCheck && this.isMissing(item);
  }

  stringHasMergeFields(text: string | null | undefined): boolean {
    return !!text && text.search(this.tokens) >= 0;
  }

  /** The text with values in place of the tokens, where the host wants it so. */
  transformResultString<T extends string | null | undefined>(text: T): T {
    if (!text || !this.transformMergeFields) return text;
    const labels = this.labels();
    return text.replace(this.tokens, (token) => labels.get(token) ?? token) as T;
  }

  /** Offers the fields, in the order in which they are given. */
  protected createMergeFields(fields: readonly MergeFieldDefinition[]): void {
    this.customFields.set(fields);
    const tags = this.items().map((item) => this.createTag(item));
    this.tags = new Map(tags.map((tag) => [tag.value, tag]));
    this.tagify?.initializeOrUpdate({ tags }, this.type);
    this.bus?.tagsLoaded({ type: this.type, tags });
  }

  /** Replaces what is on record. */
  protected setValues(values: ByField<MergeFieldValue>): void {
    this.values.set(values);
    this.applyMergeFieldsValues();
  }

  protected forgetDecisions(): void {
    this.decisions.set({});
    this.applyMergeFieldsValues();
  }

  protected async checkMergeFields(): Promise<void> {
    await this.bus?.messageCheckValidation({ source: 'mergeFields' });
  }

  protected createRequest(items: readonly MergeFieldItem[]): MergeFieldsEditRequest {
    return {
      fields: items.map((origin) => {
        const { customField, field, missingBehavior, replacementText } = origin;
        const { id, fieldName: fieldLabel } = customField;
        return { origin, field: { id, fieldLabel, fieldValue: field?.fieldValue }, missingBehavior, replacementText };
      }),
    };
  }

  protected async edit(items: readonly MergeFieldItem[], chip?: HTMLElement): Promise<void> {
    if (!this.canEdit) return;
    const answer = await this.mergeFieldsEditService?.edit(this.createRequest(items), chip);
    if (!answer) return;
    const { request, updateContact } = answer;
    try {
      await this.finishMergeField(request, updateContact);
    } catch (error) {
      this.vlmNotificationService.showFailure('Error Saving Contact', error);
      // What was typed still goes into the message.
      await this.finishMergeField(request, false);
    }
  }

  /** Redraws the chips that are to look different. */
  private applyMergeFieldsValues(): void {
    const updates = this.items().flatMap((item) => {
      const next = this.createTag(item);
      const tag = this.tags.get(next.value);
      if (!tag || (tag.text === next.text && tag.payload?.alert === next.payload?.alert)) return [];
      return { valueKey: tag.value, tag: Object.assign(tag, next) };
    });
    if (updates.length) this.tagify?.updateTags(updates);
  }

  private createTag(item: MergeFieldItem): MergeTag {
    const { id } = item.customField;
    const payload = { data: item, id, alert: this.lacksValue(item), type: this.type };
    return { text: labelOf(item), value: this.wrap(item.customField), payload };
  }

  /** Nobody is asked for what is on its way. */
  private async findMissing(): Promise<MergeFieldItem[]> {
    const { fields, values } = this.requests;
    const find = () => this.selectedMergeFields().filter((item) => this.isMissing(item));
    await fields;
    if (find().length) await Promise.allSettled([values]);
    // Another contact may have been chosen meanwhile.
    const isLatest = fields === this.requests.fields && values === this.requests.values;
    return isLatest ? find() : this.findMissing();
  }

  private isMissing({ field, missingBehavior }: MergeFieldItem): boolean {
    return this.needsValues && !field?.fieldValue && !missingBehavior;
  }

  private isSelected({ customField }: MergeFieldItem): boolean {
    return this.selectedIds().includes(customField.id);
  }
}

function labelOf({ customField, field, missingBehavior, replacementText }: MergeFieldItem): string {
  if (field?.fieldValue) return field.fieldValue;
  const { fieldName } = customField;
  if (missingBehavior === MergeFieldMissingBehavior.ReplacementText) return `${fieldName} / “${replacementText}”`;
  return missingBehavior === MergeFieldMissingBehavior.Skip ? `${fieldName} / “#”` : fieldName;
}
