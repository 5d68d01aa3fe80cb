/*
 * Turns the user's choices about alerts into partial changes that the profile service saves, and
 * plays a tone on request. The current values are read from that service's preferences at the
 * moment of each change, so no copy of them is held here. Tone and frequency are stored as one
 * object, which is why changing either one sends both.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmMediaService } from '../../../business/media/vlm-media-service';
import { AppConfig } from '../../../core/config/app-config';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { VlmDashboardsSelector } from '../../../session/pickers/vlm-dashboards-selector';
import type { SoundNotificationSettings } from '../../../session/preferences/user-preferences';
import {
  NotificationSoundFrequency,
  NotificationSoundTone,
  VisualNotificationMode,
} from '../../../session/preferences/user-preferences';
import { UserPreferencesService } from '../../../session/preferences/user-preferences-service';
import { UserProfileService } from '../user-profile-service';

/** What users hear who have never chosen. */
const firstSound: SoundNotificationSettings = {
  notificationSoundTone: NotificationSoundTone.Bell,
  notificationSoundFrequency: NotificationSoundFrequency.Once,
};

/** The section in which users choose how new messages alert them. */
@Component({
  selector: 'vlm-notifications',
  imports: [FormsModule, VlmDashboardsSelector, VlmPopperTooltip, VlmRadioButton, VlmSwitcher3],
  templateUrl: './notification-preferences.html',
  styleUrl: '../profile-section.scss',
  styles: `
    .tone {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }

    .play {
      display: grid;
      place-items: center;
      width: var(--control-sm);
      height: var(--control-sm);
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      color: var(--accent);

      &:hover {
        background: var(--surface-hover);
      }
    }
  `,
})
export class NotificationPreferences {
  private readonly userPreferencesService = inject(UserPreferencesService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly profileService = inject(UserProfileService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/notifications`;
  protected readonly modes = [
    { id: VisualNotificationMode.OnForAllLocations, name: 'For all dashboards' },
    { id: VisualNotificationMode.OnForSelectedLocations, name: 'For selected dashboards' },
  ];
  /**
   * The template can reach only members of the class, so the enum value it compares with is
   * exposed here.
   */
  protected readonly selectedMode = VisualNotificationMode.OnForSelectedLocations;
  protected readonly tones = [
    { id: NotificationSoundTone.Bell, name: 'Bell' },
    { id: NotificationSoundTone.Chime, name: 'Chime' },
    { id: NotificationSoundTone.Ding, name: 'Ding' },
    { id: NotificationSoundTone.TwoTone, name: 'Two Tone' },
  ];
  protected readonly frequencies = [
    { id: NotificationSoundFrequency.Once, name: 'Once' },
    { id: NotificationSoundFrequency.HalfMinute, name: 'Every 30 seconds' },
    { id: NotificationSoundFrequency.FiveMinutes, name: 'Every 5 minutes' },
    { id: NotificationSoundFrequency.QuarterHour, name: 'Every 15 minutes' },
  ];

  /**
   * The tone and frequency go along even when the sound is turned off, so that turning it on again
   * can bring them back. Where none are stored, firstSound fills in.
   */
  protected toggleSound(isSoundNotification: boolean): void {
    const soundNotification = this.profileService.preferences()?.soundNotification ?? firstSound;
    this.profileService.savePreferences({ isSoundNotification, soundNotification });
  }

  /**
   * Picking a tone or a frequency also turns the sound on.
   */
  protected changeSound(change: Partial<SoundNotificationSettings>): void {
    const before = this.profileService.preferences()?.soundNotification ?? firstSound;
    // The change is laid over the earlier settings and has to come last in the spread: Chime once,
    // changed by a frequency of five minutes, becomes Chime every five minutes. Without the spread
    // of before, the tone would be lost.
    this.profileService.savePreferences({ isSoundNotification: true, soundNotification: { ...before, ...change } });
  }

  /**
   * Plays a tone for listening only; nothing is saved and the chosen tone stays as it is.
   */
  protected async play(tone: NotificationSoundTone): Promise<void> {
    const file = this.userPreferencesService.getAssetFileByEnum(tone);
    // A tone without a file is passed over silently, with no message to the user.
    if (!file) return;
    try {
      // Both steps are awaited inside the try, so a file that fails to load and a playback that
      // the browser rejects end in the same message. Without the outer await a rejected playback
      // would escape the catch.
      await (await this.vlmMediaService.getMedia(file)).play();
    } catch {
      this.vlmNotificationService.showError('The sound could not be played.');
    }
  }
}
