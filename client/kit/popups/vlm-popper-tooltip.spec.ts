import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmPopperTooltip } from './vlm-popper-tooltip';

@Component({
  selector: 'vlm-test',
  imports: [VlmPopperTooltip],
  template: `<button vlmPopperTooltip="<b>Copy</b>">x</button>`,
})
class Test {}

afterEach(() => vi.useRealTimers());

it('shows a tooltip only when the pointer stays for its delay, and its text as text', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Test);
  fixture.detectChanges();
  const host = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const shown = () => (fixture.nativeElement as HTMLElement).querySelector('.vlm-tooltip-visible')?.textContent;

  host.dispatchEvent(new Event('mouseenter'));
  vi.advanceTimersByTime(390);
  host.dispatchEvent(new Event('mouseleave'));
  vi.advanceTimersByTime(1000);
  expect(shown()).toBeUndefined();

  host.dispatchEvent(new Event('mouseenter'));
  vi.advanceTimersByTime(300);
  expect(shown()).toBe('<b>Copy</b>');
  host.dispatchEvent(new Event('mouseleave'));
  expect(shown()).toBeUndefined();
});
