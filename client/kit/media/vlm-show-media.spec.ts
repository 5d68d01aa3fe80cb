import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmSpinnerService } from '../dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { VlmLightboxService } from './vlm-lightbox-service';
import { VlmShowMedia } from './vlm-show-media';

@Component({
  selector: 'vlm-test',
  imports: [VlmShowMedia],
  template: `<div [vlmShowMedia]="medias" [phoneNumberId]="7"></div>`,
})
class Test {
  medias = [{ url: 'a.jpg' }, { url: 'b.jpg' }];
}

function setUp(secondsLeft: number, renewAttachmentUrls = vi.fn().mockResolvedValue(['new a', 'new b'])) {
  const showImages = vi.fn();
  const showFailure = vi.fn();
  const showContentSpinner = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AttachmentsApiService, useValue: { renewAttachmentUrls } },
      { provide: VlmLightboxService, useValue: { showImages } },
      { provide: VlmMediaService, useValue: { sortAttachements: (items: object[]) => [...items] } },
      { provide: VlmNotificationService, useValue: { showFailure } },
      { provide: VlmSpinnerService, useValue: { showContentSpinner } },
    ],
  });
  const fixture = TestBed.createComponent(Test);
  const { medias } = fixture.componentInstance;
  const expiry = encodeURIComponent(new Date(Date.now() + secondsLeft * 1000).toISOString());
  medias[1].url = `b.jpg?sv=1&se=${expiry}&sig=x`;
  fixture.detectChanges();
  const host = (fixture.nativeElement as HTMLElement).querySelector('div')!;
  return { host, medias, renewAttachmentUrls, showImages, showFailure, showContentSpinner, fixture };
}

describe('VlmShowMedia', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    { secondsLeft: 299, renewals: 1 },
    { secondsLeft: 301, renewals: 0 },
  ])('renews addresses that expire in $secondsLeft s $renewals times', async ({ secondsLeft, renewals }) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { host, medias, renewAttachmentUrls, showImages, fixture } = setUp(secondsLeft);
    host.click();
    // An impatient second click.
    if (renewals) host.click();
    await fixture.whenStable();
    await Promise.resolve();
    expect(renewAttachmentUrls).toHaveBeenCalledTimes(renewals);
    expect(showImages).toHaveBeenCalledExactlyOnceWith(medias, 0, undefined, undefined);
    expect(medias[0].url).toBe(renewals ? 'new a' : 'a.jpg');
  });

  it('shows a toast and no viewer when the renewal fails', async () => {
    const { host, showImages, showFailure, showContentSpinner } = setUp(0, vi.fn().mockRejectedValue(new Error()));
    host.click();
    await vi.waitFor(() => expect(showFailure).toHaveBeenCalledOnce());
    expect(showImages).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(showContentSpinner).toHaveBeenLastCalledWith(false));
  });
});
