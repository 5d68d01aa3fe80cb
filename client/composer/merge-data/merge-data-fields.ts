import { Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import type { MergeDataField } from '../../business/group-messages/group-message-records';
import { PluralPipe } from '../../core/text/pipes/plural-pipe';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { MergeFieldType } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';

const wrap = (name: string) => `[${name}]`;

/** The columns of an uploaded sheet. A click puts one into the message, as a chip that stands for its values. */
@Component({
  selector: 'vlm-merge-data-fields',
  imports: [PluralPipe],
  template: `
    <ul [hidden]="!fields().length">
      @for (field of fields(); track field.fieldName) {
        <li>
          <button type="button" (click)="insert(field)">{{ field.caption ?? field.fieldName }}</button>
        </li>
      }
    </ul>
    @if (lost().length) {
      <p role="alert">
        Your list has no {{ lost().length | vlmPlural: 'column' }} “{{ lost().join('”, “') }}”. Please take
        {{ lost().length === 1 ? 'it' : 'them' }} out of your message.
      </p>
    }
  `,
  styleUrl: './merge-data-fields.scss',
})
export class MergeDataFields {
  readonly fields = input.required<readonly MergeDataField[]>();
  /** The message as it is now. */
  readonly text = input<string | null>();

  private readonly vlmTagifyService = inject(VlmTagifyService);
  private readonly names = computed(() => this.fields().map(({ fieldName }) => fieldName));
  /** Also those of the sheets that this one has replaced. */
  private readonly known = linkedSignal<readonly string[], readonly string[]>({
    source: this.names,
    computation: (names, before) => [...new Set([...(before?.value ?? []), ...names])],
  });
  /** Columns that stand in the message although the sheet has none of these names any more. */
  readonly lost = computed(() =>
    this.known().filter((name) => !this.names().includes(name) && this.text()?.includes(wrap(name))),
  );

  constructor() {
    effect(() => {
      const tags = this.known().map((name) => this.createTag(name));
      this.vlmTagifyService.initializeOrUpdate({ tags }, MergeFieldType.mergeDataField);
      this.vlmTagifyService.updateTags(tags.map((tag) => ({ valueKey: tag.value, tag })));
    });
  }

  protected insert({ fieldName, caption = fieldName }: MergeDataField): void {
    this.vlmTagifyService.insertTag({ value: wrap(fieldName), text: caption });
  }

  private createTag(name: string): MergeTag {
    const field = this.fields().find(({ fieldName }) => fieldName === name);
    const alert = !field;
    return {
      text: field?.caption ?? name,
      value: wrap(name),
      payload: { data: name, id: name, alert, type: 'mergeDataField' },
    };
  }
}
