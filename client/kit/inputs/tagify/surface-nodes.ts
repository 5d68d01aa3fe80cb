import type { Content } from './content';

// An editing surface holds text, chips and, at the end, a line break that gives the caret a place on the last line.

export function readContent(surface: HTMLElement): Content {
  const content: Content[number][] = [];
  let text = '';
  for (const node of surface.childNodes) {
    const value = node instanceof HTMLElement ? node.dataset['value'] : undefined;
    if (value === undefined) {
      text += node.nodeName === 'BR' ? '\n' : node.textContent;
      continue;
    }
    if (text) content.push(text);
    text = '';
    content.push({ value });
  }
  // Where the last line is empty, browsers write its line feed twice in place of the line break.
  if (text.endsWith('\n')) text = text.slice(0, -1);
  if (text) content.push(text);
  return content;
}

export function writeContent(surface: HTMLElement, content: Content, draw: (value: string) => HTMLElement): void {
  const nodes = content.map((part) => (typeof part === 'string' ? part : draw(part.value)));
  surface.replaceChildren(...nodes, document.createElement('br'));
}

/** The position in the content of a place in the page. */
export function positionOf(surface: HTMLElement, container: Node, offset: number): number {
  let position = 0;
  for (const [index, node] of surface.childNodes.entries()) {
    if (container === surface ? index === offset : node.contains(container)) {
      return container === node && isText(node) ? position + offset : position;
    }
    position += lengthOf(node);
  }
  return position;
}

/** The place in the page of a position in the content. */
export function placeOf(surface: HTMLElement, position: number): [container: Node, offset: number] {
  for (const [index, node] of surface.childNodes.entries()) {
    if (isText(node) && position <= node.length) return [node, position];
    if (position === 0) return [surface, index];
    position -= lengthOf(node);
  }
  return [surface, surface.childNodes.length];
}

function isText(node: Node): node is Text {
  return node.nodeType === Node.TEXT_NODE;
}

function lengthOf(node: Node): number {
  if (isText(node)) return node.length;
  return node.nodeName === 'BR' && !node.nextSibling ? 0 : 1;
}
