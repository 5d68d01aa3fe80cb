import { TestBed } from '@angular/core/testing';
import { loadLate } from '../../core/lifecycle/load-late';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VersionService } from './version-service';

describe('VersionService', () => {
  const entry = document.createElement('script');
  beforeEach(() => {
    // The browser would ask for an address that is no attribute alone.
    entry.type = 'text/plain';
    entry.setAttribute('src', 'main-old.js');
    document.head.append(entry);
  });
  afterEach(() => {
    entry.remove();
    vi.unstubAllGlobals();
  });

  it.each([
    { page: '<script src="main-new.js" type="module"></script>', isOffered: true },
    { page: '<script src="main-old.js" type="module"></script>', isOffered: false },
    { page: '<h1>Bad Gateway</h1>', isOffered: false },
  ])('offers a reload when a part is missing: $isOffered for $page', async ({ page, isOffered }) => {
    const ask = vi.fn(async () => undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: PlatformService, useValue: { device: 'web' } },
        { provide: DialogService, useValue: { ask } },
      ],
    });
    TestBed.inject(VersionService);
    const answer = vi.fn(async () => new Response(page));
    vi.stubGlobal('fetch', answer);
    await loadLate(vi.fn(async () => ({})).mockRejectedValueOnce(new Error('Not found')));
    expect(answer).toHaveBeenCalledOnce();
    expect(ask).toHaveBeenCalledTimes(isOffered ? 1 : 0);
  });
});
