import type { ComponentFixture } from '@angular/core/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ReplaySubject } from 'rxjs';
import { PageTitleService } from '../../core/navigation/page-title-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { ALERT_AUDIO } from './alert-audio';
import { provoked } from '../../testing/provoked';
import type { SoundSettings } from './user-preferences-service';
import { UserPreferencesService } from './user-preferences-service';
import { VlmBeeping } from './vlm-beeping';

@Component({ imports: [VlmBeeping], template: `<div [vlmBeeping]="isOn()" [soundEnabled]="true"></div>` })
class Queue {
  readonly isOn = signal(false);
}

describe('vlmBeeping', () => {
  const play = vi.fn(async () => undefined);
  let settings$: ReplaySubject<SoundSettings>;
  let fixture: ComponentFixture<Queue>;

  beforeEach(async () => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    provoked('A page icon cannot be prepared.', 'The alert sound cannot be played.');
    settings$ = new ReplaySubject(1);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: UserPreferencesService,
          useValue: {
            subscribeSoundSettingsChanged: (callback: (settings: SoundSettings) => void) =>
              settings$.subscribe(callback),
          },
        },
        {
          provide: VlmMediaService,
          useValue: { getMedia: async () => ({ src: 'chime' }), loadImage: () => Promise.reject(new Error('none')) },
        },
        { provide: ALERT_AUDIO, useValue: { play } },
      ],
    });
    fixture = TestBed.createComponent(Queue);
    settings$.next({ hasVisualNotification: true, sound: 'Chime.txt', soundInterval: 30_000 });
    await turn(true);
  });
  afterEach(() => {
    fixture.destroy();
    vi.useRealTimers();
  });

  async function turn(isOn: boolean) {
    fixture.componentInstance.isOn.set(isOn);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(0);
  }

  it('plays at once and again while the alert runs, and shows the two titles in turn', async () => {
    expect(play).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(1000);
    expect(document.title).toBe('New message');
    await vi.advanceTimersByTimeAsync(1000);
    expect(document.title).toBe('Velmora');
    await vi.advanceTimersByTimeAsync(59_000);
    expect(play).toHaveBeenCalledTimes(3);
    expect(document.title).toBe('New message');

    await turn(false);
    expect(document.title).toBe('Velmora');
    await vi.advanceTimersByTimeAsync(100_000);
    expect(play).toHaveBeenCalledTimes(3);
    expect(document.title).toBe('Velmora');
  });

  it('shows what the program has to say whenever it does not show itself', async () => {
    await vi.advanceTimersByTimeAsync(1000);
    TestBed.inject(PageTitleService).setNotice('Update available');
    expect(document.title).toBe('New message');
    await vi.advanceTimersByTimeAsync(1000);
    expect(document.title).toBe('Update available');
    await vi.advanceTimersByTimeAsync(1000);
    expect(document.title).toBe('New message');
    await turn(false);
    expect(document.title).toBe('Update available');
  });

  it('goes on when the browser refuses the sound', async () => {
    play.mockRejectedValueOnce(new DOMException('not yet', 'NotAllowedError'));
    await turn(false);
    await turn(true);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(play).toHaveBeenCalledTimes(3);
  });

  it('follows settings that change meanwhile', async () => {
    await vi.advanceTimersByTimeAsync(1000);
    settings$.next({ hasVisualNotification: false });
    expect(document.title).toBe('Velmora');
    await vi.advanceTimersByTimeAsync(100_000);
    expect(document.title).toBe('Velmora');
    expect(play).toHaveBeenCalledTimes(1);
  });
});
