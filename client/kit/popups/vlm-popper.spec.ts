import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmPopper } from './vlm-popper';
import { VlmPopperIgnore } from './vlm-popper-ignore';
import { VlmPopperOpen } from './vlm-popper-open';

@Component({
  selector: 'vlm-test',
  imports: [VlmPopper, VlmPopperIgnore, VlmPopperOpen],
  template: `
    @if (hasHost()) {
      <button
        id="host"
        popperId="menu"
        [vlmPopper]="menu"
        [closeDelay]="closeDelay"
        [closeOnPopper]="closeOnPopper"
        (onPopperShow)="reports.push($event)"
      >
        x
      </button>
    }
    <div #menu id="menu">
      <button id="entry">x</button>
      <button id="keeps" vlmPopperIgnoreSelf>x</button>
      <button id="nested-host" [vlmPopper]="nested">x</button>
      <div #nested><button id="nested-entry">x</button></div>
    </div>
    <button id="elsewhere">x</button>
    <button id="opener" vlmPopperOpen="menu">x</button>
    <div vlmPopperIgnore><button id="ignored">x</button></div>
    <button id="removes-itself" (click)="remove($event)">x</button>
    <div role="dialog"><input id="in-dialog" /></div>
  `,
})
class Test {
  hasHost = signal(true);
  closeDelay = 0;
  closeOnPopper = false;
  reports: boolean[] = [];
  remove(event: Event): void {
    (event.target as Element).remove();
  }
}

function setUp(settings: Partial<Test> = {}) {
  vi.useFakeTimers();
  document.body.className = 'vlm-app';
  const fixture = TestBed.createComponent(Test);
  Object.assign(fixture.componentInstance, settings);
  fixture.detectChanges();
  const find = (id: string) => document.getElementById(id)!;
  return {
    fixture,
    find,
    click: (id: string) => {
      find(id).click();
      vi.advanceTimersByTime(20);
    },
    press: (key: string, id: string) =>
      find(id).dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })),
    isShown: (id = 'menu') => find(id).closest<HTMLElement>('.vlm-popper')?.style.display === '',
    reports: fixture.componentInstance.reports,
  };
}

describe('VlmPopper', () => {
  afterEach(() => {
    vi.useRealTimers();
    document.body.className = '';
  });

  it.each([
    { clicked: 'elsewhere', closeOnPopper: false, stays: false },
    { clicked: 'host', closeOnPopper: false, stays: false },
    { clicked: 'entry', closeOnPopper: false, stays: true },
    { clicked: 'entry', closeOnPopper: true, stays: false },
    { clicked: 'keeps', closeOnPopper: true, stays: true },
    { clicked: 'opener', closeOnPopper: false, stays: true },
    { clicked: 'ignored', closeOnPopper: false, stays: true },
    { clicked: 'removes-itself', closeOnPopper: false, stays: true },
  ])('stays open: $stays, after a click on "$clicked" (closeOnPopper: $closeOnPopper)', (row) => {
    const { click, isShown } = setUp({ closeOnPopper: row.closeOnPopper });
    click('opener');
    expect(isShown()).toBe(true);
    click(row.clicked);
    expect(isShown()).toBe(row.stays);
  });

  it('closes the newest pop-up on Escape, unless a dialog lies over it', () => {
    const { click, press, isShown } = setUp();
    click('host');
    click('nested-host');
    press('Escape', 'in-dialog');
    expect(isShown('nested-entry')).toBe(true);
    press('Escape', 'nested-entry');
    expect([isShown('nested-entry'), isShown()]).toEqual([false, true]);
    press('Escape', 'entry');
    expect(isShown()).toBe(false);
    expect(document.activeElement?.id).not.toBe('entry');
  });

  it('stays open when a text selection that began in it ends beside it', () => {
    const { find, click, isShown } = setUp();
    click('host');
    find('entry').dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    click('elsewhere');
    expect(isShown()).toBe(true);
    click('elsewhere');
    expect(isShown()).toBe(false);
  });

  it('closes when the Tab key leads out of it', () => {
    const { find, click, isShown } = setUp();
    const arriveAt = (id: string) => find(id).dispatchEvent(new KeyboardEvent('keyup', { key: 'Tab', bubbles: true }));
    click('host');
    arriveAt('entry');
    expect(isShown()).toBe(true);
    arriveAt('elsewhere');
    expect(isShown()).toBe(false);
  });

  it('stays open when it is opened again while it closes', () => {
    const { click, isShown, reports } = setUp({ closeDelay: 200 });
    click('host');
    click('host');
    expect(isShown()).toBe(true);
    click('host');
    vi.advanceTimersByTime(500);
    expect(isShown()).toBe(true);
    click('elsewhere');
    vi.advanceTimersByTime(200);
    expect(isShown()).toBe(false);
    expect(reports).toEqual([true, true, false]);
  });

  it('gives its content to a later host', () => {
    const { fixture, click, isShown, find } = setUp();
    fixture.componentInstance.hasHost.set(false);
    fixture.detectChanges();
    expect(find('menu').hidden).toBe(true);
    fixture.componentInstance.hasHost.set(true);
    fixture.detectChanges();
    click('host');
    expect(isShown()).toBe(true);
    expect(find('menu').hidden).toBe(false);
  });
});
