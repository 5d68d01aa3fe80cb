import type { Content } from './content';
import { cleanText, join } from './content';
import type { MergeTagList } from './merge-tag-list';

/** In this form a text keeps its chips on the way to another editor. Other programs get what is seen. */
const ownFormat = 'application/x-vlm-message';

export function clip(data: DataTransfer, content: Content, tags: MergeTagList): void {
  data.setData(
    'text/plain',
    join(content, ({ value }) => tags.find(value)?.text || value),
  );
  data.setData(
    ownFormat,
    join(content, ({ value }) => value),
  );
}

/** What is pasted or dropped. */
export function unclip(data: DataTransfer, tags: MergeTagList): Content {
  const own = data.getData(ownFormat);
  if (own) return tags.parse(own);
  // Word processors offer a picture of the text beside it; a picture alone is no text, even if it has an address.
  if (data.types.includes('Files') && !data.types.includes('text/rtf')) return [];
  const text = data.getData('text/plain') || textOf(data.getData('text/html'));
  return text ? [cleanText(text)] : [];
}

function textOf(markup: string): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  for (const line of body.querySelectorAll('br, p, div, li, tr')) line.after('\n');
  return body.textContent.trim();
}
