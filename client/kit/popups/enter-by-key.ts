import type { AfterRenderRef, Injector } from '@angular/core';
import { afterEveryRender } from '@angular/core';

/** Where the keyboard goes on, in this order. What only leads out of the pop-up is not meant. */
const beginnings = ['input, textarea', 'button, a[href], [tabindex="0"]'].map(
  (controls) => `:is(${controls}):not(:disabled, header *, footer *)`,
);

/** Whoever has opened a pop-up by a key is in it as soon as there is something to go on with. Returns what ends the wait. */
export function enterByKey(source: Element | null, popUp: Element, injector: Injector): AfterRenderRef | undefined {
  if (!source?.matches('button:focus-visible')) return undefined;
  const enter = () => {
    if (document.activeElement === source && !focusFirst(popUp)) return;
    waiting.destroy();
  };
  const waiting = afterEveryRender({ read: enter }, { injector });
  return waiting;
}

function focusFirst(popUp: Element): boolean {
  const first = beginnings
    .flatMap((controls) => [...popUp.querySelectorAll<HTMLElement>(controls)])
    .find(
      (control) => control.checkVisibility?.({ visibilityProperty: true }) && !control.closest('[aria-busy="true"]'),
    );
  first?.focus({ preventScroll: true });
  return !!first;
}
