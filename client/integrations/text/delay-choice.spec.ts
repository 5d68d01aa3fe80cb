/*
 * Drives the delay picker by keyboard through a host page, to check how it treats a stored time
 * above its limit.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DelayChoice } from './delay-choice';

@Component({ imports: [DelayChoice], template: `<vlm-delay-choice [maxHours]="72" [(delay)]="delay" />` })
class Page {
  /**
   * 6000 minutes, so 100 hours against a limit of 72.
   */
  readonly delay = signal(100 * 60);
}

it('a lead time beyond what can be chosen is shown as it is, and can be chosen again', async () => {
  const fixture = TestBed.createComponent(Page);
  fixture.autoDetectChanges();
  const hours = (fixture.nativeElement as HTMLElement).querySelector('[role="spinbutton"]')!;
  // Waits before the key for the bound value to arrive, and after it for the new one to be
  // rendered.
  const step = async (key: string) => {
    await fixture.whenStable();
    hours.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await fixture.whenStable();
    return hours.getAttribute('aria-valuetext');
  };
  // The last step stays at 100 h: the stored value, not 72, is the upper end.
  expect([await step('ArrowDown'), await step('ArrowUp'), await step('ArrowUp')]).toEqual(['99 h', '100 h', '100 h']);
});
