export const VisualNotificationMode = { OnForAllLocations: 1, OnForSelectedLocations: 2 } as const;
export type VisualNotificationMode = (typeof VisualNotificationMode)[keyof typeof VisualNotificationMode];

export const NotificationSoundTone = { Bell: 1, Chime: 2, Ding: 3, TwoTone: 4 } as const;
export type NotificationSoundTone = (typeof NotificationSoundTone)[keyof typeof NotificationSoundTone];

/** Once, or again every 30 seconds, 5 or 15 minutes while the alert runs. */
export const NotificationSoundFrequency = { Once: 1, HalfMinute: 2, FiveMinutes: 3, QuarterHour: 4 } as const;
export type NotificationSoundFrequency = (typeof NotificationSoundFrequency)[keyof typeof NotificationSoundFrequency];

export interface SoundNotificationSettings {
  notificationSoundTone: NotificationSoundTone;
  notificationSoundFrequency: NotificationSoundFrequency;
}

/** How a user wants to work, as far as the user may set it in one request. */
export interface UserPreferencesSaveRequest {
  messageViewId: string;
  sortMessageBy: number;
  resolvedOnly: boolean;
  /** A reply resolves its conversation. */
  conversationsResolvedOnSend: boolean;
  /** The contact panel stays open. */
  isContactSidebarPersisted: boolean;
  /** None while the sound is off. */
  soundNotification: SoundNotificationSettings | null;
  visualNotificationsEnabled: boolean;
  visualNotificationMode: VisualNotificationMode;
  /** The dashboards that alert while only selected ones do. */
  visualNotifiedDashboardIds: LocationId[];
}

export interface UserPreferences extends UserPreferencesSaveRequest {
  isSoundNotification: boolean;
  /** The tags by which the queue of each dashboard is filtered. */
  locationUserPreferences: { locationId: LocationId; contactTagIds: number[] }[];
  /** The second factor by text is on, for the next number. */
  isMFAEnabled: boolean;
  mfaPhoneNumber?: string;
  /** The account asks for a second factor. */
  isMFARequired: boolean;
}
