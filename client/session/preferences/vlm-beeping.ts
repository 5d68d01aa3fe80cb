import type { OnDestroy } from '@angular/core';
import { Directive, DOCUMENT, effect, inject, InjectionToken, input, untracked } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { PageTitleService } from '../../core/navigation/page-title-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { ALERT_AUDIO } from './alert-audio';
import type { SoundSettings } from './user-preferences-service';
import { PLAY_ONCE, UserPreferencesService } from './user-preferences-service';

/** Tells the alert how the user wants to be alerted. */
export const SOUND_SERVICE = new InjectionToken<Pick<UserPreferencesService, 'subscribeSoundSettingsChanged'>>(
  'SOUND_SERVICE',
  { factory: () => inject(UserPreferencesService) },
);

/** Alerts the user to unseen messages while its value is true: the title blinks, the icon changes, a tone plays. */
@Directive({ selector: '[vlmBeeping]' })
export class VlmBeeping implements OnDestroy {
  readonly vlmBeeping = input(false);
  readonly soundEnabled = input(false);
  /** Shown in turn with the page's own title. */
  readonly beepTitle = input('New message');
  readonly subscriptions = unsubscribeAll();

  private readonly document = inject(DOCUMENT);
  private readonly pageTitleService = inject(PageTitleService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly audio = inject(ALERT_AUDIO);
  private settings: SoundSettings = { hasVisualNotification: false };
  private media?: Promise<HTMLAudioElement>;
  private normalIconDataUrl?: string;
  private notifyIconDataUrl?: string;
  /** Ends when they are ready, well before the first change of the title. */
  private icons?: Promise<void>;
  private isAlertShown = false;
  private timers: ReturnType<typeof setInterval>[] = [];

  constructor() {
    this.subscriptions['settings'] = inject(SOUND_SERVICE).subscribeSoundSettingsChanged((settings) => {
      this.stop();
      this.media = undefined;
      this.settings = settings;
      if (this.vlmBeeping()) this.start();
    });
    effect(() => {
      const isOn = this.vlmBeeping();
      untracked(() => (isOn ? this.start() : this.stop()));
    });
  }

  ngOnDestroy(): void {
    this.stop();
  }

  private start(): void {
    this.stop();
    const { hasVisualNotification, sound, soundInterval } = this.settings;
    if (hasVisualNotification) {
      this.icons ??= this.prepareIcons();
      this.timers.push(setInterval(() => this.toggleTitle(), 1000));
    }
    if (!sound || !this.soundEnabled()) return;
    void this.play(sound);
    if (soundInterval === PLAY_ONCE) return;
    this.timers.push(
      setInterval(() => {
        if (this.soundEnabled()) void this.play(sound);
      }, soundInterval),
    );
  }

  private stop(): void {
    for (const timer of this.timers) clearInterval(timer);
    this.timers = [];
    if (this.isAlertShown) this.toggleTitle();
  }

  private toggleTitle(): void {
    this.isAlertShown = !this.isAlertShown;
    this.pageTitleService.setAlert(this.isAlertShown ? this.beepTitle() : undefined);
    this.setIcon(this.isAlertShown ? this.notifyIconDataUrl : this.normalIconDataUrl);
  }

  private async play(sound: string): Promise<void> {
    try {
      const { src } = await (this.media ??= this.vlmMediaService.getMedia(sound));
      // The user may have seen the message while the sound was loading.
      if (!this.vlmBeeping()) return;
      this.audio.src = src;
      await this.audio.play();
    } catch (error) {
      // Browsers refuse sound before the first click in the page.
      console.warn('The alert sound cannot be played.', error);
    }
  }

  private async prepareIcons(): Promise<void> {
    [this.normalIconDataUrl, this.notifyIconDataUrl] = await Promise.all(
      ['vlm-assets/images/favicon.png', 'vlm-assets/images/q-icon-teal.svg'].map((url) => this.toIcon(url)),
    );
  }

  /** The picture as a data address, which the page's icon takes without a flicker; none when it cannot be had. */
  private async toIcon(url: string): Promise<string | undefined> {
    try {
      const image = await this.vlmMediaService.loadImage(url);
      const canvas = this.document.createElement('canvas');
      canvas.width = image.naturalWidth;
      canvas.height = image.naturalHeight;
      canvas.getContext('2d')?.drawImage(image, 0, 0);
      return canvas.toDataURL('image/x-icon');
    } catch (error) {
      console.warn('A page icon cannot be prepared.', error);
      return undefined;
    }
  }

  private setIcon(dataUrl: string | undefined): void {
    if (!dataUrl) return;
    for (const id of ['appFavicon', 'appFaviconShortcut']) {
      this.document.getElementById(id)?.setAttribute('href', dataUrl);
    }
  }
}
