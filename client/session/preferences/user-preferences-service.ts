import { inject, Service, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import { defer, EMPTY, merge, of, Subject } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AheadService } from '../../core/api/ahead-service';
import type { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { likelyUser } from '../auth/public-session';
import { AppBusService } from '../bus/app-bus-service';
import { PermissionsService } from '../permissions/permissions-service';
import { UserApiService } from './user-api-service';
import type { UserPreferences } from './user-preferences';
import { NotificationSoundFrequency, NotificationSoundTone, VisualNotificationMode } from './user-preferences';

export interface PreferencesChange {
  profile: UserPreferences;
  /** The preferences are the same, but another dashboard is current. */
  dashboardChanged: boolean;
}

/** How the user is alerted to messages of the current dashboard. */
export interface SoundSettings {
  hasVisualNotification: boolean;
  /** A file of the client's assets; none while no sound is to be played. */
  sound?: string;
  /** Milliseconds between repetitions, or `PLAY_ONCE`. */
  soundInterval?: number;
}

export const PLAY_ONCE = 1;

const intervals: Partial<Record<number, number>> = {
  [NotificationSoundFrequency.HalfMinute]: 30_000,
  [NotificationSoundFrequency.FiveMinutes]: 300_000,
  [NotificationSoundFrequency.QuarterHour]: 900_000,
};

const soundFiles: Partial<Record<number, string>> = {
  [NotificationSoundTone.Bell]: 'Bell.txt',
  [NotificationSoundTone.Chime]: 'Chime.txt',
  [NotificationSoundTone.Ding]: 'Ding.txt',
  [NotificationSoundTone.TwoTone]: 'TwoTone.txt',
};

/** Holds the signed-in user's preferences, and what they mean for the current dashboard. */
@Service()
export class UserPreferencesService {
  private readonly aheadService = inject(AheadService);
  private readonly userApiService = inject(UserApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly preferences = signal<UserPreferences | undefined>(undefined);
  private readonly preferencesChanged$ = new Subject<PreferencesChange>();
  /** Whose preferences were asked for last. */
  private userId?: number;
  private lastLoad?: Promise<void>;
  /** Counts what sets the preferences, so that a late answer does not undo what came after its request. */
  private changes = 0;

  constructor() {
    const bus = inject(AppBusService);
    bus.onPermissions$.subscribe(() => {
      const { userId } = this.permissionsService;
      if (userId === undefined || userId === this.userId) return;
      this.userId = userId;
      this.lastLoad = this.loadUserPreferences();
    });
    bus.onLogout$.subscribe(() => {
      this.userId = undefined;
      this.changes += 1;
      this.preferences.set(undefined);
    });
    this.permissionsService.subscribeLocationChanged(() => this.publish(true));
  }

  get userPreferences(): UserPreferences | undefined {
    return this.preferences();
  }

  /** The signed-in user's preferences; none when they cannot be had. */
  async whenLoaded(): Promise<UserPreferences | undefined> {
    await this.lastLoad;
    return this.userPreferences;
  }

  /** For pages that need the preferences at once, while it is not yet known who is signed in. */
  askAhead(): void {
    const isUserExpected = this.permissionsService.state() === 'loading' && likelyUser();
    if (isUserExpected) this.aheadService.ask('preferences', '', () => this.userApiService.getUserPreferences());
  }

  async loadUserPreferences(): Promise<void> {
    const change = ++this.changes;
    try {
      const preferences = await this.aheadService.take('preferences', '', () =>
        this.userApiService.getUserPreferences(),
      );
      if (change === this.changes) this.userPreferencesChanged(preferences);
    } catch (error) {
      // To whoever is at the login page by now, their preferences are no news.
      const isSignedOut = (error as Partial<ApiResponse>).status === HttpStatusCode.unauthorized;
      if (change !== this.changes || isSignedOut) return;
      this.vlmNotificationService.showError2(
        'Error Loading User Preferences',
        'We had a problem with loading of User Profile. Please try again. ' +
          `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`,
      );
    }
  }

  /** Takes over preferences that were saved. */
  userPreferencesChanged(preferences: UserPreferences): void {
    this.changes += 1;
    this.preferences.set(preferences);
    this.publish(false);
  }

  /** The preferences at once when they are loaded, then each change. */
  subscribePreferencesChanged(callback: (change: PreferencesChange) => void): Subscription {
    const present$ = defer(() => {
      const profile = this.userPreferences;
      return profile ? of({ profile, dashboardChanged: false }) : EMPTY;
    });
    return merge(this.preferencesChanged$, present$).subscribe(callback);
  }

  subscribeSoundSettingsChanged(callback: (settings: SoundSettings) => void): Subscription {
    return this.subscribePreferencesChanged(({ profile }) => callback(this.soundSettings(profile)));
  }

  getAssetFileByEnum(tone: NotificationSoundTone): string | undefined {
    return soundFiles[tone];
  }

  private publish(dashboardChanged: boolean): void {
    const profile = this.userPreferences;
    if (profile) this.preferencesChanged$.next({ profile, dashboardChanged });
  }

  private soundSettings(preferences: UserPreferences): SoundSettings {
    const { visualNotificationsEnabled, visualNotificationMode, visualNotifiedDashboardIds } = preferences;
    const { currentLocation } = this.permissionsService;
    const isForSelected = visualNotificationMode === VisualNotificationMode.OnForSelectedLocations;
    const hasVisualNotification =
      visualNotificationsEnabled &&
      (!isForSelected || !currentLocation || visualNotifiedDashboardIds.includes(currentLocation.id));
    const { isSoundNotification, soundNotification } = preferences;
    // The sound goes with the visual alert, so that it tells of the dashboard on screen alone.
    if (!hasVisualNotification || !isSoundNotification || !soundNotification) return { hasVisualNotification };
    return {
      hasVisualNotification,
      sound: this.getAssetFileByEnum(soundNotification.notificationSoundTone),
      soundInterval: intervals[soundNotification.notificationSoundFrequency] ?? PLAY_ONCE,
    };
  }
}
