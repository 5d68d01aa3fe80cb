import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmPopperTooltip } from './vlm-popper-tooltip';

@Component({
  selector: 'vlm-test',
  imports: [VlmPopperTooltip],
  template: `
    <button vlmPopperTooltip="<b>Copy</b>">x</button>
    <i tabindex="0" [vlmPopperTooltip]="help" [attachToParent]="false"></i>
    <ng-template #help><a href="#more">More</a></ng-template>
  `,
})
class Test {}

function setUp(selector: string) {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Test);
  fixture.detectChanges();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    host: page.querySelector<HTMLElement>(selector)!,
    shown: () => page.querySelector('.vlm-tooltip-visible')?.textContent,
  };
}

describe('VlmPopperTooltip', () => {
  afterEach(() => vi.useRealTimers());

  it('shows only when the pointer stays for its delay, and its text as text', () => {
    const { host, shown } = setUp('button');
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

  it('stays while the pointer or the keyboard goes on to a link in it', () => {
    const { page, host, shown } = setUp('i');
    host.dispatchEvent(new Event('mouseenter'));
    vi.advanceTimersByTime(400);
    host.dispatchEvent(new Event('mouseleave'));
    vi.advanceTimersByTime(50);
    host.dispatchEvent(new Event('mouseenter'));
    vi.advanceTimersByTime(1000);
    expect(shown()).toBe('More');
    host.dispatchEvent(new FocusEvent('focusout', { relatedTarget: page.querySelector('a') }));
    expect(shown()).toBe('More');
    host.dispatchEvent(new FocusEvent('focusout', { relatedTarget: page.querySelector('button') }));
    expect(shown()).toBeUndefined();
  });
});
