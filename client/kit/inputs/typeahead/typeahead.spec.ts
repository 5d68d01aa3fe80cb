import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { provoked } from '../../../testing/provoked';
import type { TypeaheadItems } from './vlm-typeahead';
import { VlmTypeahead } from './vlm-typeahead';
import { VlmTypeaheadContent } from './vlm-typeahead-content';
import { VlmTypeaheadDirective } from './vlm-typeahead-directive';
import { VlmTypeaheadOption } from './vlm-typeahead-option';

interface Contact {
  name: string;
}

@Component({
  imports: [FormsModule, VlmTypeahead, VlmTypeaheadContent, VlmTypeaheadDirective, VlmTypeaheadOption],
  template: `
    <div id="container">
      <input [vlmTypeahead]="list" [(ngModel)]="text" (onSelect)="chosen.push($event)" />
    </div>
    <vlm-typeahead #list="vlmTypeahead" field="name" [items]="items()">
      <ng-template vlmTypeaheadContent let-options="options" let-focusedIndex="focusedIndex">
        @for (item of options; track item; let index = $index) {
          <vlm-typeahead-option [value]="item" [index]="index" [focusedIndex]="focusedIndex">{{
            item.name
          }}</vlm-typeahead-option>
        }
      </ng-template>
    </vlm-typeahead>
  `,
})
class Host {
  readonly items = signal<TypeaheadItems<Contact>>([]);
  readonly text = signal('');
  readonly chosen: Contact[] = [];
}

describe('VlmTypeahead', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  async function show(items: TypeaheadItems<Contact>) {
    const fixture = TestBed.createComponent(Host);
    const screen = fixture.componentInstance;
    screen.items.set(items);
    const element = fixture.nativeElement as HTMLElement;
    await vi.advanceTimersByTimeAsync(50);
    const box = element.querySelector('input')!;
    return {
      screen,
      element,
      box,
      isOpen: () => box.getAttribute('aria-expanded') === 'true',
      offered: () => [...element.querySelectorAll('vlm-typeahead-option')].map((option) => option.textContent),
      highlighted: () => element.querySelector('.focused-option')?.textContent,
      type: async (text: string, wait = 350) => {
        box.value = text;
        box.dispatchEvent(new Event('input', { bubbles: true }));
        await vi.advanceTimersByTimeAsync(wait);
      },
      press: async (...keys: string[]) => {
        for (const key of keys) {
          box.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
          await vi.advanceTimersByTimeAsync(20);
        }
      },
    };
  }

  it('offers what matches from four letters on, and enters what the keys choose', async () => {
    const names = ['Dana Okafor', 'Joan Okafor', 'Luis Prado'].map((name) => ({ name }));
    const { screen, box, isOpen, offered, highlighted, type, press } = await show(Promise.resolve(names));
    await type('OKA');
    expect(isOpen()).toBe(false);
    await type('OKAF', 290);
    expect(isOpen()).toBe(false);
    await vi.advanceTimersByTimeAsync(60);
    expect(offered()).toEqual(['Dana Okafor', 'Joan Okafor']);
    await press('ArrowDown', 'ArrowDown', 'ArrowDown');
    expect(highlighted()).toBe('Joan Okafor');
    await press('Enter');
    await vi.advanceTimersByTimeAsync(1000);
    expect([screen.chosen, screen.text(), box.value, isOpen()]).toEqual([
      [names[1]],
      'Joan Okafor',
      'Joan Okafor',
      false,
    ]);
  });

  it('drops answers to an older search, and closes when there is none to the first', async () => {
    const answer: Record<string, (contacts: Contact[]) => void> = {};
    const { isOpen, offered, type } = await show((text) => new Promise((resolve) => (answer[text] = resolve)));
    await type('Dana');
    await type('Dana O');
    answer['Dana O']([{ name: 'Dana Okafor' }]);
    await vi.advanceTimersByTimeAsync(50);
    answer['Dana']([{ name: 'Dana Prado' }]);
    await vi.advanceTimersByTimeAsync(50);
    expect(offered()).toEqual(['Dana Okafor']);

    provoked('Offline');
    const other = await show(() => Promise.reject(new Error('Offline')));
    await other.type('Dana');
    expect(other.isOpen()).toBe(false);
    expect(isOpen()).toBe(true);
  });

  it('lets Enter choose nobody but who was highlighted after the last letter', async () => {
    const answer: Record<string, (contacts: Contact[]) => void> = {};
    const { screen, highlighted, offered, type, press } = await show(
      (text) => new Promise((resolve) => (answer[text] = resolve)),
    );
    await type('Dana');
    answer['Dana']([{ name: 'Dana Okafor' }]);
    await press('ArrowDown');
    await type('Dana W', 100);
    await press('Enter');
    expect([screen.chosen, highlighted()]).toEqual([[], undefined]);

    await vi.advanceTimersByTimeAsync(300);
    await press('ArrowDown');
    answer['Dana W']([{ name: 'Dana Wu' }]);
    await vi.advanceTimersByTimeAsync(20);
    expect([highlighted(), offered()]).toEqual(['Dana Okafor', ['Dana Okafor']]);
    await press('Enter');
    expect(screen.chosen).toEqual([{ name: 'Dana Okafor' }]);
  });

  it('neither stays open nor opens once the next field is entered', async () => {
    const { element, box, isOpen, type } = await show([{ name: 'Dana Okafor' }]);
    document.body.append(element);
    for (const wait of [350, 100]) {
      box.focus();
      await type('Dana', wait);
      box.blur();
      await vi.advanceTimersByTimeAsync(1000);
      expect(isOpen()).toBe(false);
    }
    element.remove();
  });

  it('closes on a click beside the box and on Escape', async () => {
    const { element, isOpen, type, press } = await show([{ name: 'Dana Okafor' }]);
    await type('Dana');
    element.querySelector<HTMLElement>('#container')!.click();
    await vi.advanceTimersByTimeAsync(20);
    expect(isOpen()).toBe(false);
    await type('Dana');
    expect(isOpen()).toBe(true);
    await press('Escape');
    expect(isOpen()).toBe(false);
  });
});
