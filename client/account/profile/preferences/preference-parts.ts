/*
 * Splits the user's preferences into the parts that are saved separately: the general choices, and
 * the tags of a single dashboard. The functions are pure; they read one preferences object and
 * build new objects, leaving the given one unchanged.
 */
import type { UserPreferences } from '../../../session/preferences/user-preferences';

/** What one request saves. */
export const choicesOf = (preferences: UserPreferences) => ({
  messageViewId: preferences.messageViewId,
  sortMessageBy: preferences.sortMessageBy,
  resolvedOnly: preferences.resolvedOnly,
  conversationsResolvedOnSend: preferences.conversationsResolvedOnSend,
  isContactSidebarPersisted: preferences.isContactSidebarPersisted,
  visualNotificationsEnabled: preferences.visualNotificationsEnabled,
  visualNotificationMode: preferences.visualNotificationMode,
  visualNotifiedDashboardIds: preferences.visualNotifiedDashboardIds,
  isSoundNotification: preferences.isSoundNotification,
  soundNotification: preferences.soundNotification,
});
/**
 * Derived from the function, so a field added to its result becomes part of the type as well.
 */
export type Choices = ReturnType<typeof choicesOf>;

/** By which the queue of a dashboard is filtered. */
export interface QueueTags {
  contactTagIds: number[];
}

/**
 * A dashboard without an entry yields an empty list, never undefined.
 */
export const queueTagsOf = ({ locationUserPreferences }: UserPreferences, locationId: LocationId): QueueTags => ({
  contactTagIds: locationUserPreferences.find((each) => each.locationId === locationId)?.contactTagIds ?? [],
});

/**
 * Any old entry is dropped before the new one is appended, so the dashboard ends up with exactly
 * one: with entries for 1 and 2, new tags for 1 give the order 2, 1. Other dashboards keep their
 * entries.
 */
export const withQueueTags = (
  { locationUserPreferences }: UserPreferences,
  locationId: LocationId,
  tags: QueueTags,
) => ({
  locationUserPreferences: [
    ...locationUserPreferences.filter((each) => each.locationId !== locationId),
    { locationId, ...tags },
  ],
});
