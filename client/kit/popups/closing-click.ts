import { DomHelpers } from '../../core/dom/dom-helpers';

/** Whether a click anywhere in the page closes the open pop-up of that host and wrapper. */
export function isClosingClick(target: Element, host: Element, wrapper: Element, closeOnPopper: boolean): boolean {
  const isMarked = (attribute: string) => DomHelpers.hasAttributeInAncestors(target, attribute);
  // The click's own handler took the element out of the page.
  if (DomHelpers.isOutsideAppRoot(target)) return false;
  if (isMarked('vlmPopperOpen') || isMarked('vlmPopperIgnore')) return false;
  if (!host.contains(target) && !wrapper.contains(target)) return true;
  if (isMarked('vlmPopperIgnoreSelf')) return false;
  return closeOnPopper && !!target.closest('.vlm-popper.vlm-popover-opened');
}
