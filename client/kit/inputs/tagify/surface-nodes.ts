import type { Content } from './content';
import { merge, zeroWidthSpace } from './content';

// An editing surface holds text, chips and, at the end, a line break that gives the caret a place on the last line.
// Before a chip that begins a line or follows another, browsers know no place for the caret, or lose what is typed
// there: a zero-width space makes one.

export function readContent(surface: HTMLElement): Content {
  const content = merge(
    Array.from(surface.childNodes, (node) => {
      const value = chipValue(node);
      return value === undefined ? textOf(node) : { value };
    }),
  );
  // Browsers may do without the last line break, and write a line feed at the end twice.
  const last = content.at(-1);
  const hasSpare = surface.lastChild?.nodeName !== 'BR' && typeof last === 'string' && last.endsWith('\n');
  return hasSpare ? merge([...content.slice(0, -1), last.slice(0, -1)]) : content;
}

/**
 * Changes only what differs, since a screen may point at a chip, and a long text takes its time. Tells whether it had
 * to change anything, after which the caret may be elsewhere.
 */
export function writeContent(surface: HTMLElement, content: Content, draw: (value: string) => Node): boolean {
  surface.normalize();
  const nodes = [...surface.childNodes];
  const spaced = content.flatMap((part, index) => {
    const before = content[index - 1];
    const hasPlace = typeof before === 'string' && !before.endsWith('\n');
    return typeof part === 'string' || hasPlace ? part : [zeroWidthSpace, part];
  });
  const parts = [...merge(spaced)];
  if (nodes.at(-1)?.nodeName === 'BR') nodes.pop();
  else surface.append(document.createElement('br'));

  const isThere = (node?: Node, part?: Content[number]) =>
    node && part && (typeof part === 'string' ? isText(node) && node.data === part : chipValue(node) === part.value);
  while (isThere(nodes[0], parts[0])) {
    nodes.shift();
    parts.shift();
  }
  let next = surface.lastChild;
  while (isThere(nodes.at(-1), parts.at(-1))) {
    next = nodes.pop() ?? null;
    parts.pop();
  }
  for (const node of nodes) node.remove();
  for (const part of parts) surface.insertBefore(typeof part === 'string' ? new Text(part) : draw(part.value), next);
  return nodes.length + parts.length > 0;
}

/** The position in the content of a place in the page. */
export function positionOf(surface: HTMLElement, container: Node, offset: number): number {
  let position = 0;
  for (const [index, node] of surface.childNodes.entries()) {
    if (container === surface ? index === offset : node.contains(container)) {
      return container === node && isText(node) ? position + textOf(node, offset).length : position;
    }
    position += lengthOf(node);
  }
  return position;
}

/** The place in the page of a position in the content. */
export function placeOf(surface: HTMLElement, position: number): [container: Node, offset: number] {
  for (const [index, node] of surface.childNodes.entries()) {
    if (isText(node) && position <= lengthOf(node)) return [node, position];
    if (position === 0) return [surface, index];
    position -= lengthOf(node);
  }
  return [surface, surface.childNodes.length];
}

/** Lets the caret pass a zero-width space, so that no key seems to do nothing there. */
export function passZeroWidthSpace(isForward: boolean, isSelecting: boolean): void {
  const selection = document.getSelection();
  const { focusNode, focusOffset } = selection ?? {};
  if (!selection || !focusNode || focusOffset === undefined) return;
  const beside = focusNode.nodeValue?.[isForward ? focusOffset : focusOffset - 1];
  if (beside !== zeroWidthSpace) return;
  const offset = focusOffset + (isForward ? 1 : -1);
  if (isSelecting) selection.extend(focusNode, offset);
  else if (selection.isCollapsed) selection.collapse(focusNode, offset);
}

function chipValue(node: Node): string | undefined {
  return node instanceof HTMLElement ? node.dataset['value'] : undefined;
}

function isText(node: Node): node is Text {
  return node.nodeType === Node.TEXT_NODE;
}

function textOf(node: Node, end?: number): string {
  return (node.textContent ?? '').slice(0, end).replaceAll(zeroWidthSpace, '');
}

function lengthOf(node: Node): number {
  if (isText(node)) return textOf(node).length;
  return node.nodeName === 'BR' && !node.nextSibling ? 0 : 1;
}
