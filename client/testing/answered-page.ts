import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled } from './settled';
import type { TestSession } from './test-session';

/** The texts in an element, a blank between any two, as they stand apart on the screen. */
function textIn(element: Element): string {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: string[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode.textContent ?? '');
  return texts.join(' ').replace(/\s+/g, ' ').trim();
}

/** Opens a page as the session's user, whose requests a spec answers in the order that it wants. */
export function openAnsweredPage<T>(component: Type<T>, session: TestSession, providers: Provider[] = []) {
  TestBed.configureTestingModule({ providers: [session.providers, providers] });
  const fixture = TestBed.createComponent(component);
  fixture.autoDetectChanges();
  const page = fixture.nativeElement as HTMLElement;
  const requests = TestBed.inject(HttpTestingController);
  // Specs of dialogs and pop-ups need a page that is there.
  document.body.append(page);
  const fieldWith = (label: string) => {
    const found = [...page.querySelectorAll('label')].find(({ textContent }) => textContent.trim() === label)?.control;
    if (!found) throw new Error(`There is no field "${label}" in: ${textIn(page)}`);
    return found as HTMLInputElement;
  };

  return {
    component: fixture.componentInstance,
    text: () => textIn(page),
    /** The open request whose path ends so, once it has been sent. */
    request: (path: string): Promise<TestRequest> =>
      vi.waitFor(() => requests.expectOne(({ url }) => url.toLowerCase().endsWith(path.toLowerCase()))),
    /** Lets all that has been answered take effect, and tells which requests are open then. */
    openRequests: async (): Promise<string[]> => {
      await settled();
      return requests.match(() => true).map(({ request }) => request.urlWithParams);
    },
    /** Clicks the button, label, checkbox or row that has this name, or else the first that begins with it. */
    press: (name: string): Promise<void> =>
      vi.waitFor(() => {
        const candidates = ['button, label, input, [role="checkbox"]', 'tr'].flatMap((kind) => [
          ...page.querySelectorAll<HTMLElement>(kind),
        ]);
        const names = (each: HTMLElement) => [each.title, each.ariaLabel, textIn(each)];
        const found =
          candidates.find((each) => names(each).includes(name)) ??
          candidates.find((each) => names(each).some((own) => own?.startsWith(name)));
        if (!found) throw new Error(`There is no "${name}" in: ${textIn(page)}`);
        found.click();
      }),
    /** Types into the field with this label. */
    type: async (label: string, text: string): Promise<void> => {
      const box = await vi.waitFor(() => fieldWith(label));
      box.value = text;
      box.dispatchEvent(new Event('input', { bubbles: true }));
      await fixture.whenStable();
    },
    leave: (label: string) => {
      const box = fieldWith(label);
      box.dispatchEvent(new Event('blur'));
      box.dispatchEvent(new Event('focusout', { bubbles: true }));
    },
  };
}
