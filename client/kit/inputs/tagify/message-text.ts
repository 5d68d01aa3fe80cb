import { latinize } from '../latinize/latinize';
import type { Chip, Content } from './content';
import { join, zeroWidthSpace } from './content';
import { MergeFieldType } from './merge-tag';
import type { MergeTagList } from './merge-tag-list';

/**
 * The message as it is stored and sent. Fields whose values are words are set apart from the words beside them, but
 * sit tight against punctuation; a link stays away from it, since a full stop would become part of the address.
 */
export function messageText(content: Content, tags: MergeTagList): string {
  // Made plain first, since an ellipsis is punctuation only then.
  const [start = '', ...texts] = latinize(join(content, () => zeroWidthSpace))
    .trimEnd()
    .split(zeroWidthSpace);
  const chips = content.filter((part): part is Chip => typeof part !== 'string');

  let message = start;
  texts.forEach((text, index) => {
    const { value } = chips[index];
    const type = tags.find(value)?.payload?.type;
    if (type && type !== MergeFieldType.reviewsField) {
      if (/\S$/.test(message)) message += ' ';
      if (type !== MergeFieldType.linksField) text = text.replace(/^ (?=[.,!?;:])/, '');
      if (!/^[\s.,!?;:]/.test(text)) text = ` ${text}`;
    }
    message += value + text;
  });
  return message.replaceAll('\n', '\r\n');
}
