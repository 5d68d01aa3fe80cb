import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { MergeFieldType, MergeTag, MergeTagPayload } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { ComposeMessageService } from '../bus/compose-message-service';

type FieldId = MergeTagPayload['id'];

/**
 * The ids of one kind's fields that stand in the message, whoever put them there: the user, a template or a draft. Tells
 * when they have changed.
 */
export function fieldsInMessage(type: MergeFieldType, onChange: () => void): Signal<readonly FieldId[]> {
  const ids = signal<readonly FieldId[]>([]);
  const follow = (tags: readonly MergeTag[]) => {
    const found = tags.flatMap(({ payload }) => (payload?.type === type ? payload.id : []));
    const unique = [...new Set(found)];
    if (unique.join() === ids().join()) return;
    ids.set(unique);
    onChange();
  };
  const tagify = inject(VlmTagifyService, { optional: true });
  const subscriptions = unsubscribeAll();
  subscriptions['some'] = tagify?.actualizeTagsEvent$.subscribe(follow);
  subscriptions['none'] = tagify?.noTags$.subscribe(() => follow([]));
  // The editor goes with its composer and tells nothing more.
  subscriptions['closed'] = inject(ComposeMessageService, { optional: true })?.subscribeDestroy(() => follow([]));
  return ids;
}
