import { Component, signal } from '@angular/core';
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { raiseSwipeEvents } from '../../dom/swipe-events';
import { ScreenUtilService } from '../../navigation/screen-util-service';
import { PlatformService } from '../platform-service';
import { VlmBackButton } from './vlm-back-button';
import { VlmDisableClick } from './vlm-disable-click';
import { VlmHiddenDevice } from './vlm-hidden-device';
import { VlmHiddenNative } from './vlm-hidden-native';
import { VlmHiddenOnPlatform } from './vlm-hidden-on-platform';
import type { ScreenSize } from './vlm-hidden-size';
import { VlmHiddenSize } from './vlm-hidden-size';
import { VlmLongPress } from './vlm-long-press';
import { VlmMobileSwipe } from './vlm-mobile-swipe';
import { VlmShowDevice } from './vlm-show-device';
import { VlmShowNative } from './vlm-show-native';

@Component({
  selector: 'vlm-test-page',
  imports: [
    VlmBackButton,
    VlmDisableClick,
    VlmHiddenDevice,
    VlmHiddenNative,
    VlmHiddenOnPlatform,
    VlmHiddenSize,
    VlmLongPress,
    VlmMobileSwipe,
    VlmShowDevice,
    VlmShowNative,
  ],
  template: `
    <p *vlmHiddenOnPlatform="['ce', 'mobile']">not on ce or mobile,</p>
    <p *vlmHiddenOnPlatform="['desktop']">not on desktop,</p>
    <p *vlmHiddenNative>not native,</p>
    <p *vlmShowNative>native,</p>
    <p *vlmHiddenDevice="devices()">not the device,</p>
    <p *vlmShowDevice="devices()">the device,</p>
    <p *vlmHiddenSize="sizes()"><input /></p>
    <a href="#there" [vlmDisableClick]="isDisabled()">Link</a>
    <section vlmLongPress (longPress)="log.push('long press')">Hold</section>
    <article vlmMobileSwipe (mobileSwipeDown)="log.push('swipe')">Panel</article>
    <button vlmBackButton="15" (vlmBackButtonClick)="log.push('back')" (click)="log.push('click')">Cancel</button>
  `,
})
class TestPage {
  readonly devices = signal<string[] | undefined>(undefined);
  readonly sizes = signal<ScreenSize[]>(['mobile']);
  readonly isDisabled = signal(false);
  readonly log: string[] = [];
}

describe('The platform directives', () => {
  const backButton = new Subject<void>();
  const platform = {
    platform: 'desktop',
    device: 'web',
    isNativeDevice: () => false,
    subscribeBackButton: vi.fn((callback: () => void, _index: number) => backButton.subscribe(callback)),
    unsubscribeBackButton: vi.fn(),
  };
  let width: number;
  let fixture: ComponentFixture<TestPage>;
  const find = <T extends Element>(selector: string) => (fixture.nativeElement as Element).querySelector<T>(selector)!;
  const text = () =>
    Array.from((fixture.nativeElement as Element).querySelectorAll('p'), (p) => p.textContent)
      .join(' ')
      .trim();

  beforeEach(async () => {
    width = 1200;
    TestBed.configureTestingModule({ providers: [{ provide: PlatformService, useValue: platform }] });
    vi.spyOn(TestBed.inject(ScreenUtilService), 'getWidth').mockImplementation(() => width);
    fixture = TestBed.createComponent(TestPage);
    await fixture.whenStable();
  });

  afterEach(() => vi.useRealTimers());

  it('show the blocks that are meant for this host', async () => {
    expect(text()).toBe('not on ce or mobile, not native,');
    fixture.componentInstance.devices.set(['web']);
    await fixture.whenStable();
    expect(text()).toBe('not on ce or mobile, not native, the device,');
    fixture.componentInstance.devices.set(['ios']);
    await fixture.whenStable();
    expect(text()).toBe('not on ce or mobile, not native, not the device,');
  });

  it('drop a block on a small screen, and keep it untouched while its size class stays', async () => {
    const resize = async (to: number) => {
      width = to;
      window.dispatchEvent(new Event('resize'));
      await fixture.whenStable();
      return find('input');
    };
    const input = find('input');
    expect(await resize(800)).toBe(input);
    expect(await resize(576)).toBeNull();
    expect(await resize(577)).not.toBeNull();
  });

  it('keep a link from being followed only while told so', async () => {
    const isFollowed = () => find('a').dispatchEvent(new MouseEvent('click', { cancelable: true }));
    expect(isFollowed()).toBe(true);
    fixture.componentInstance.isDisabled.set(true);
    await fixture.whenStable();
    expect(isFollowed()).toBe(false);
  });

  it('tell a long press once, by the primary button or a finger', () => {
    vi.useFakeTimers();
    const { log } = fixture.componentInstance;
    const hold = (start: Event, ms: number, end: Event, endsOn: EventTarget = find('section')) => {
      log.length = 0;
      find('section').dispatchEvent(start);
      vi.advanceTimersByTime(ms);
      endsOn.dispatchEvent(end);
      vi.advanceTimersByTime(1000);
      return log.length;
    };
    expect(hold(new MouseEvent('mousedown'), 600, new MouseEvent('mouseup'), window)).toBe(1);
    expect(hold(new MouseEvent('mousedown'), 400, new MouseEvent('mouseup'), window)).toBe(0);
    expect(hold(new MouseEvent('mousedown', { button: 2 }), 600, new MouseEvent('mouseup', { button: 2 }))).toBe(0);
    expect(hold(new Event('touchstart'), 100, new Event('touchcancel'))).toBe(0);
    expect(hold(new Event('touchstart'), 600, new Event('touchend'))).toBe(1);
  });

  it('tell a downward swipe on a narrow screen, unless the move scrolled', () => {
    raiseSwipeEvents(document);
    const { log } = fixture.componentInstance;
    const swipe = (screen: number, right: number, down: number, isScrolling = false) => {
      width = screen;
      log.length = 0;
      const touch = (type: string, clientX: number, clientY: number) => {
        const touches = [{ clientX, clientY }];
        const event = new Event(type, { bubbles: true });
        find('article').dispatchEvent(Object.assign(event, { touches, changedTouches: touches }));
      };
      touch('touchstart', 100, 100);
      if (isScrolling) find('article').dispatchEvent(new Event('scroll'));
      touch('touchend', 100 + right, 100 + down);
      return log;
    };
    expect(swipe(400, 10, 120)).toEqual(['swipe']);
    expect(swipe(400, 10, 120, true)).toEqual([]);
    expect(swipe(400, 130, 120)).toEqual([]);
    expect(swipe(400, 0, 10)).toEqual([]);
    expect(swipe(1200, 10, 120)).toEqual([]);
  });

  it("press a button for the phone's back button until it has gone", () => {
    expect(platform.subscribeBackButton).toHaveBeenCalledWith(expect.any(Function), 15);
    backButton.next();
    expect(fixture.componentInstance.log).toEqual(['back', 'click']);
    fixture.destroy();
    expect(backButton.observed).toBe(false);
    expect(platform.unsubscribeBackButton).toHaveBeenCalledWith(15);
  });
});
