import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmButtonPopupPanel } from './vlm-button-popup-panel';
import { VlmItemApply } from './vlm-item-apply';
import { VlmItemsSlot } from './vlm-items-slot';

@Component({
  selector: 'vlm-test',
  imports: [VlmButtonPopupPanel, VlmItemApply, VlmItemsSlot],
  template: `
    <div class="vlm-main">
      @if (isThere()) {
        <vlm-button-popup-panel (onApply)="events.push($event)" (onToggle)="events.push($event)">
          <ng-template vlmItemsSlot>
            @for (item of items(); track item) {
              <button class="item" [vlmItemApply]="item">x</button>
            }
          </ng-template>
        </vlm-button-popup-panel>
      }
    </div>
  `,
})
class Test {
  isThere = signal(true);
  items = signal<string[]>([]);
  events: unknown[] = [];
}

async function setUp(width: number) {
  vi.useFakeTimers();
  vi.spyOn(ScreenUtilService.prototype, 'getWidth').mockReturnValue(width);
  const platform = {
    getBackButtonIndex: () => 3,
    setBackButtonIndex: vi.fn(),
    subscribeBackButton: vi.fn(),
    unsubscribeBackButton: vi.fn(),
  };
  TestBed.configureTestingModule({ providers: [{ provide: PlatformService, useValue: platform }] });
  const fixture = TestBed.createComponent(Test);
  await vi.advanceTimersByTimeAsync(50);
  const page = fixture.nativeElement as HTMLElement;
  const click = async (selector: string) => {
    page.querySelector<HTMLElement>(selector)!.click();
    await vi.advanceTimersByTimeAsync(50);
  };
  return { fixture, platform, page, click, test: fixture.componentInstance };
}

describe('VlmButtonPopupPanel', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    { width: 700, before: [true, 'late'] },
    { width: 1000, before: [true, 'late', false] },
  ])('reports an entry that came after opening once, and closes ($width wide)', async ({ width, before }) => {
    const { test, click, platform } = await setUp(width);
    await click('.panel__button');
    test.items.set(['late']);
    await vi.advanceTimersByTimeAsync(50);
    await click('.item');
    await click('.item');
    expect(test.events).toEqual(before);
    await vi.advanceTimersByTimeAsync(500);
    expect(test.events).toEqual([true, 'late', false]);
    expect(platform.setBackButtonIndex.mock.calls).toEqual([[11], [3]]);
  });

  it.each(['hidden by its button', 'taken out of the page'])('frees the page on a phone when %s', async (way) => {
    const { test, page, click } = await setUp(400);
    const isHeld = () => page.querySelector('.vlm-main')!.classList.contains('vlm-show-fixed-position');
    await click('.panel__button');
    expect(isHeld()).toBe(true);
    if (way === 'hidden by its button') await click('.panel__button');
    else test.isThere.set(false);
    await vi.advanceTimersByTimeAsync(50);
    expect(isHeld()).toBe(false);
  });
});
