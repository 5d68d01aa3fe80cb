import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmLate } from './vlm-late';

const load = vi.fn(async () => ({}));

@Component({ selector: 'vlm-host', imports: [VlmLate], template: '<p *vlmLate="load">Calendar</p>' })
class Host {
  protected readonly load = load;
}

it('gets over a short failure by itself, and offers another try after a long one', async () => {
  vi.useFakeTimers();
  for (const [failures, tries] of [
    [1, 0],
    [4, 1],
  ]) {
    for (let i = 0; i < failures; i++) load.mockRejectedValueOnce(new Error('Offline'));
    const page = TestBed.createComponent(Host).nativeElement as HTMLElement;
    await vi.advanceTimersByTimeAsync(5000);
    const buttons = page.querySelectorAll('button');
    expect([page.textContent.includes('Calendar'), buttons.length]).toEqual([!tries, tries]);
    buttons[0]?.click();
    await vi.advanceTimersByTimeAsync(100);
    expect(page.textContent).toBe('Calendar');
  }
  vi.useRealTimers();
});
