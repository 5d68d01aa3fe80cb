/** Tests of elements and their ancestors; class names are tested as parts of the class text. */
export class DomHelpers {
  static classNameContains(element: Element, name: string): boolean {
    return (element.getAttribute('class') ?? '').includes(name);
  }

  /** Whether the element stands outside every part of the page that the client drew. */
  static isOutsideAppRoot(element: Element): boolean {
    for (let at: Element | null = element; at; at = at.parentElement) {
      if (this.classNameContains(at, 'vlm-app') || this.classNameContains(at, 'vlm-admin')) return false;
    }
    return true;
  }

  static hasAttributeInAncestors(element: Element, name: string): boolean {
    if (element.hasAttribute(name) || element.hasAttribute(name.toLowerCase())) return true;
    for (let at = element.parentElement; at; at = at.parentElement) if (at.hasAttribute(name)) return true;
    return false;
  }

  static isDescendantOf(element: Element, container: Element): boolean {
    return element !== container && container.contains(element);
  }

  /** Looks at the nearest ancestor of the class; with a container, that ancestor must lie inside it. */
  static hasAncestorWithClass(element: Element, name: string, container?: Element): boolean {
    for (let at = element.parentElement; at; at = at.parentElement) {
      if (this.classNameContains(at, name)) return container ? this.isDescendantOf(at, container) : true;
    }
    return false;
  }

  static findScrollableAncestor(element: Element): Element | null {
    for (let at: Element | null = element; at; at = at.parentElement) if (at.scrollHeight > at.clientHeight) return at;
    return null;
  }
}
