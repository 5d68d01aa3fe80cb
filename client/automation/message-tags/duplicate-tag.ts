import type { ValidationErrors } from '@angular/forms';
import type { MessageTag } from '../../business/messages/message-tag';

const comparable = (name?: string) => (name ?? '').trim().toLowerCase();

/** The check of a name field: whether a tag of the list has the name already. */
export function isDuplicateTag(tags: readonly MessageTag[], name?: string): ValidationErrors | null {
  const wanted = comparable(name);
  return wanted && tags.some((tag) => comparable(tag.name) === wanted)
    ? { duplicate: 'This Tag already exists' }
    : null;
}

export function validateTag(tags: readonly MessageTag[], name?: string): boolean {
  return comparable(name) !== '' && !isDuplicateTag(tags, name);
}
