import { afterEveryRender, DestroyRef, inject } from '@angular/core';

const CONTROLS = 'a[href], button, [tabindex="0"]';
const REGIONS = 'main, [role="dialog"]';

/** Where an element stood. */
interface Place {
  parent: Element;
  /** All that came before it there. */
  before: readonly Element[];
}

interface Trail {
  region: Element | null;
  focused: HTMLElement;
  places: readonly Place[];
}

const isUsable = (element: Element) =>
  element.isConnected &&
  !element.closest(':disabled, [inert]') &&
  (element.checkVisibility?.({ visibilityProperty: true }) ?? true);

function controlIn(element: Element | undefined): HTMLElement | undefined {
  const found = element ? [element, ...element.querySelectorAll(CONTROLS)] : [];
  return found.find((each) => each.matches(CONTROLS) && isUsable(each)) as HTMLElement | undefined;
}

/** All around the element, up to the page or dialog in which it stands. */
function placesOf(element: Element): Place[] {
  const places: Place[] = [];
  for (let at = element; at.parentElement && !at.matches(REGIONS); at = at.parentElement) {
    const siblings = [...at.parentElement.children];
    places.push({ parent: at.parentElement, before: siblings.slice(0, siblings.indexOf(at)) });
  }
  return places;
}

/** What follows the row that has gone, or has taken the place of an editor. */
function heirOf(places: readonly Place[]): HTMLElement | undefined {
  const rest = places.slice(places.findIndex(({ parent }) => parent.isConnected));
  const [gone] = rest;
  if (!gone?.parent.isConnected) return undefined;
  const { parent, before } = gone;
  const siblings = [...parent.children];
  const previous = before.findLast((each) => each.parentElement === parent);
  const next = siblings.slice(previous ? siblings.indexOf(previous) + 1 : 0);
  // A dialog has its own way to begin the next step.
  if (parent.closest('[role="dialog"]') && !parent.closest('ul, table')) return undefined;
  for (const each of [...next, previous, ...rest.map((place) => place.parent)]) {
    const control = controlIn(each);
    if (control) return control;
  }
  return undefined;
}

/**
 * Keeps the keyboard where its user is when the focused control goes with its row or its editor, or when a dialog can't
 * give the focus back. A control that can't be used for the time of a request has it again afterwards.
 */
export function keepFocus(): void {
  /** The latest focus in the page, and in each dialog above it. */
  let trails: Trail[] = [];
  let page = '';
  const hasFocus = () => document.activeElement !== document.body;

  const follow = ({ target }: FocusEvent) => {
    const focused = target as HTMLElement;
    const region = focused.closest(REGIONS);
    const before = trails.findIndex((trail) => trail.region === region);
    trails = [...trails.slice(0, before < 0 ? undefined : before), { region, focused, places: placesOf(focused) }];
    page = location.pathname;
  };
  const forget = ({ relatedTarget }: FocusEvent) =>
    queueMicrotask(() => {
      const focused = trails.at(-1)?.focused;
      // Taken off on purpose, such as by a click beside it. With the Tab key nothing has it on the way to the next control.
      if (focused && !relatedTarget && !hasFocus() && isUsable(focused)) trails = [];
    });
  const restore = () => {
    if (page !== location.pathname) trails = [];
    for (let trail = trails.at(-1); trail && !hasFocus(); trail = trails.at(-1)) {
      const { region, focused, places } = trail;
      if (focused.isConnected) {
        focused.focus({ preventScroll: true });
        return;
      }
      trails.pop();
      heirOf(places)?.focus({ preventScroll: true });
      if (region?.isConnected) return;
    }
  };

  document.addEventListener('focusin', follow);
  document.addEventListener('focusout', forget);
  afterEveryRender({ read: restore });
  inject(DestroyRef).onDestroy(() => {
    document.removeEventListener('focusin', follow);
    document.removeEventListener('focusout', forget);
  });
}
