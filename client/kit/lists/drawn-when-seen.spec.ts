/*
 * Lists 25 rows whose text depends on isSeen and puts a hand-driven class in the place of
 * IntersectionObserver, so that the test reports entries itself instead of relying on layout and
 * scrolling.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DrawnWhenSeen } from './drawn-when-seen';

@Component({
  imports: [DrawnWhenSeen],
  template: '@for (row of rows; track row) {<p #p="vlmDrawnWhenSeen" vlmDrawnWhenSeen>{{ p.isSeen() ? row : "" }}</p>}',
})
class LongList {
  readonly rows = Array.from({ length: 25 }, (_, i) => i);
}

it('draws what is seen at once, and in the end also what nobody has come to, for the browser to find', async () => {
  let see: (entries: object[]) => void = () => undefined;
  // Has to precede createComponent, since the directive constructs its observer in its own
  // constructor.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(callback: typeof see) {
        see = callback;
      }
      observe = () => undefined;
      unobserve = () => undefined;
    },
  );
  const fixture = TestBed.createComponent(LongList);
  fixture.detectChanges();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('p')];
  // Row 0 counts as well once drawn, because its text "0" is a string that is not empty.
  const drawn = () => rows.filter(({ textContent }) => textContent).length;
  see([{ isIntersecting: true, target: rows[20] }]);
  fixture.detectChanges();
  expect([drawn(), rows[20].textContent]).toEqual([1, '20']);
  await vi.waitFor(() => expect(drawn()).toBe(rows.length));
  vi.unstubAllGlobals();
});
