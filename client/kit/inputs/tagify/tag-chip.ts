import type { MergeTag } from './merge-tag';
import { MergeFieldType } from './merge-tag';

/** Draws a chip, or draws it anew. The element stays, and with it the caret beside it. */
export function drawChip(chip: HTMLElement, value: string, tag?: MergeTag): HTMLElement {
  chip.className = 'vlm-chip-tagify';
  chip.contentEditable = 'false';
  chip.spellcheck = false;
  chip.dataset['value'] = value;
  const type = tag?.payload?.type;
  if (type && type in MergeFieldType) chip.classList.add(type);

  const text = part('span', 'vlm-chip__text');
  text.textContent = tag?.text || value;
  const remove = part('span', 'vlm-chip__icon fas fa-xmark');
  remove.role = 'button';
  remove.ariaLabel = 'remove tag';
  chip.replaceChildren(text, remove);
  if (tag?.payload?.alert) {
    chip.classList.add('vlm-chip-tagify__alert');
    chip.prepend(part('i', 'vlm-chip__alert fas fa-circle-exclamation'));
  }
  return chip;
}

function part(name: string, className: string): HTMLElement {
  const element = document.createElement(name);
  element.className = className;
  return element;
}
