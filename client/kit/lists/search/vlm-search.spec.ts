/*
 * Plays a user's taps and typing on VlmSearch inside a small host component, once on a narrow
 * screen and once on a wide one. The host holds the form value in a signal and logs the search
 * events in their order. Fake timers drive the box's delays, so each test moves the clock by hand
 * and checks what has happened by then.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { VlmSearch } from './vlm-search';

@Component({
  imports: [FormsModule, VlmSearch],
  template: `<vlm-search
    [(ngModel)]="text"
    (onApply)="events.push('applied ' + $event)"
    (onClear)="events.push('cleared')"
  />`,
})
class Screen {
  readonly text = signal('');
  readonly events: string[] = [];
}

async function show(width: number) {
  vi.useFakeTimers();
  // Spied on the prototype, so that it holds for whichever instance the injector creates.
  vi.spyOn(ScreenUtilService.prototype, 'getWidth').mockReturnValue(width);
  const fixture = TestBed.createComponent(Screen);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  const wait = (time: number) => vi.advanceTimersByTimeAsync(time);
  // Rendering that waits on a timer runs only when the fake clock moves, so the input can be
  // looked up only after this.
  await wait(50);
  const box = page.querySelector<HTMLInputElement>('.vlm-search__input')!;
  return {
    fixture,
    screen: fixture.componentInstance,
    wait,
    box,
    container: page.querySelector('.vlm-search__container')!,
    isExpanded: () => page.querySelector('.vlm-search__expanded') !== null,
    // The 200 ms are the delay after which an expanded box takes the focus.
    click: async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await wait(200);
    },
    // Setting `value` from code fires no event, so the input event is sent by hand.
    type: async (text: string) => {
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await wait(0);
    },
  };
}

describe('VlmSearch', () => {
  afterEach(() => vi.useRealTimers());

  it('expands on a phone before it searches, and folds to the applied search', async () => {
    const { screen, wait, box, container, isExpanded, click, type } = await show(400);
    await click('.vlm-search__button');
    expect([isExpanded(), screen.events, document.activeElement]).toEqual([true, [], box]);
    await type('Dana');
    // The pointer leaves while the user goes on typing.
    container.dispatchEvent(new MouseEvent('mouseleave'));
    // Longer than the 1000 ms after which a box folds, had the mouseleave started that.
    await wait(1500);
    expect(isExpanded()).toBe(true);
    await click('.vlm-search__button');
    // With the 200 ms inside click() this makes 1000 ms, when the box folds. Expanding stays
    // blocked for 2000 ms after the search, so the click that follows must leave it folded.
    await wait(800);
    await click('.vlm-search__container');
    expect([isExpanded(), screen.events]).toEqual([false, ['applied Dana']]);
    expect([container.classList.contains('has-search'), document.activeElement === box]).toEqual([true, false]);
  });

  it('keeps the typed text when the applied search is taken away', async () => {
    const { fixture, screen, wait, box, container, click, type } = await show(1200);
    await type('Dana');
    box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    await wait(2000);
    await click('.vlm-search-selected button');
    expect([screen.events, screen.text(), box.value]).toEqual([['applied Dana', 'cleared'], 'Dana', 'Dana']);
    expect(container.classList.contains('has-search')).toBe(false);
    // Nothing is reported from a box that has left the page.
    fixture.destroy();
    // An output of Angular throws when it emits after its component is destroyed, so a timer still
    // running towards onExpanded would show here.
    await wait(2000);
  });
});
