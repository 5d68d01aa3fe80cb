import { TestBed } from '@angular/core/testing';
import { Subscription } from 'rxjs';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../dialogs/dialog-service';
import { VlmLightboxComponent } from './vlm-lightbox';

type Size = [width: number, height: number];

async function setUp(names: string[]) {
  vi.useFakeTimers();
  const loads = new Map<string, (picture: object | undefined) => void>();
  const loadImage = (url: string) =>
    new Promise((resolve, reject) => loads.set(url, (picture) => (picture ? resolve(picture) : reject())));
  const data = { medias: names.map((url) => ({ url })), startIndex: 0 };
  const dialogService = {
    getData: () => ({ data }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => new Subscription(),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { device: 'web' } },
      { provide: VlmMediaService, useValue: { isDoc: () => false, isVideo: () => false, loadImage } },
      { provide: DialogService, useValue: dialogService },
    ],
  });
  const fixture = TestBed.createComponent(VlmLightboxComponent);
  const page = fixture.nativeElement as HTMLElement;
  await vi.advanceTimersByTimeAsync(10);
  return {
    page,
    finish: async (url: string, [naturalWidth, naturalHeight]: Size = [400, 300]) => {
      loads.get(url)?.({ naturalWidth, naturalHeight });
      await vi.advanceTimersByTimeAsync(150);
    },
    fail: async (url: string) => {
      loads.get(url)?.(undefined);
      await vi.advanceTimersByTimeAsync(150);
    },
    next: async () => {
      page.querySelector<HTMLElement>('.lightbox-image-arrow.right')!.click();
      await vi.advanceTimersByTimeAsync(10);
    },
    picture: () => page.querySelector<HTMLImageElement>('.media-container'),
    isLoading: () => !!page.querySelector('.loading'),
  };
}

describe('VlmLightboxComponent', () => {
  afterEach(() => vi.useRealTimers());

  it('does not show a picture whose load ends after the user moved on', async () => {
    const { next, finish, picture, isLoading } = await setUp(['slow', 'quick']);
    await next();
    await finish('quick');
    await finish('slow');
    expect(picture()?.getAttribute('src')).toBe('quick');
    expect(isLoading()).toBe(false);
  });

  it('says so when a picture cannot be loaded, and goes on to the next', async () => {
    const { page, next, fail, finish, picture, isLoading } = await setUp(['broken', 'good']);
    await fail('broken');
    expect(page.querySelector('[role=alert]')).not.toBeNull();
    expect(isLoading()).toBe(false);
    await next();
    await finish('good');
    expect(picture()?.getAttribute('src')).toBe('good');
    expect(page.querySelector('[role=alert]')).toBeNull();
  });

  it.each<{ size: Size; area: Size; bounds: Size }>([
    { size: [2000, 1000], area: [1000, 600], bounds: [1000, 500] },
    { size: [1000, 2000], area: [600, 1000], bounds: [500, 1000] },
    { size: [4000, 3000], area: [1000, 800], bounds: [1000, 750] },
    { size: [4000, 3000], area: [800, 1000], bounds: [800, 600] },
  ])('fits $size into $area, and again after a resize', async ({ size, area, bounds }) => {
    const width = vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(area[0]);
    const height = vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(area[1]);
    const { finish, picture } = await setUp(['one']);
    await finish('one', size);
    const measured = () => [picture()?.style.maxWidth, picture()?.style.maxHeight].map((value) => parseInt(value!));
    expect(measured()).toEqual(bounds);
    width.mockReturnValue(area[0] / 2);
    height.mockReturnValue(area[1] / 2);
    window.dispatchEvent(new Event('resize'));
    await vi.advanceTimersByTimeAsync(50);
    expect(measured()).toEqual(bounds.map((value) => value / 2));
  });
});
