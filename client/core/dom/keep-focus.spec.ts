import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { keepFocus } from './keep-focus';

@Component({
  selector: 'vlm-page',
  template: `
    <main>
      <ul>
        @for (name of names(); track name) {
          <li>
            @if (edited() === name) {
              <input [id]="name" />
            } @else {
              <button [id]="name">{{ name }}</button>
            }
          </li>
        }
      </ul>
      <button id="add">Add</button>
      @if (isOpen()) {
        <input />
        <p></p>
        <p><button id="save">Save</button></p>
      } @else {
        <p></p>
        <p><button id="open">Open</button></p>
        <button id="delete">Delete</button>
      }
    </main>
    @if (isAsking()) {
      <div role="dialog"><button id="yes">Yes</button></div>
    }
  `,
})
class Page {
  readonly names = signal(['one', 'two', 'three']);
  readonly edited = signal('');
  readonly isAsking = signal(false);
  readonly isOpen = signal(true);

  constructor() {
    keepFocus();
  }

  remove(name: string): void {
    this.names.update((names) => names.filter((other) => other !== name));
  }
}

it('goes on where the focused control was, whatever has taken it away', async () => {
  const fixture = TestBed.createComponent(Page);
  document.body.append(fixture.nativeElement as HTMLElement);
  const page = fixture.componentInstance;
  const focus = (id: string) => document.getElementById(id)!.focus();
  const focusAfter = async (change: () => void) => {
    change();
    await fixture.whenStable();
    return document.activeElement?.id;
  };
  await fixture.whenStable();

  focus('one');
  expect(await focusAfter(() => page.remove('one'))).toBe('two');
  page.edited.set('two');
  await fixture.whenStable();
  focus('two');
  expect(await focusAfter(() => page.edited.set(''))).toBe('two');

  // A row that goes while its user is in a dialog, and the dialog after it.
  page.isAsking.set(true);
  await fixture.whenStable();
  focus('yes');
  expect(await focusAfter(() => page.remove('two'))).toBe('yes');
  expect(await focusAfter(() => page.isAsking.set(false))).toBe('three');
  expect(await focusAfter(() => page.remove('three'))).toBe('add');

  // An editor that goes with the buttons below it.
  focus('save');
  expect(await focusAfter(() => page.isOpen.set(false))).toBe('open');

  // Whoever leaves it is left alone.
  page.names.set(['four', 'five']);
  await fixture.whenStable();
  focus('four');
  (document.activeElement as HTMLElement).blur();
  await Promise.resolve();
  expect(await focusAfter(() => page.remove('four'))).toBe('');
});
