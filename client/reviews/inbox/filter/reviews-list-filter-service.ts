/*
 * Keeps the applied reviews filter in a signal and stores it as a setting of the user. Restoring
 * has to run first: until then the filter is undefined, and afterwards it is the saved one or a
 * new one. Applying sets the signal at once and saves in the background.
 */
import { inject, Service, signal } from '@angular/core';
import { isValid } from 'date-fns';
import { readStored } from '../../../core/storage/page-storage';
import { UserSettingsService } from '../../../core/storage/user-settings-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import type { ReviewsListFilter } from '../../review-records';
import { anyTime } from '../../review-time-filter';

const setting = 'reviewsListFilter';

/**
 * A function, so that each caller gets its own arrays and a fresh time instead of sharing one
 * object.
 */
export const newReviewsFilter = (): ReviewsListFilter => ({
  ...anyTime(),
  ...{ type: 'all', replyState: 'all', ratings: [], platforms: [], tags: [] },
});

/** Which reviews are wanted, as last applied. It outlives the page and the session. */
@Service()
export class ReviewsListFilterService {
  private readonly permissionsService = inject(PermissionsService);
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly applied = signal<ReviewsListFilter | undefined>(undefined);
  /** None until the user's own has been read. */
  readonly filter = this.applied.asReadonly();

  async restoreFilter(): Promise<void> {
    const { userId } = this.permissionsService;
    // Cleared before the wait, so that nobody works with an earlier user's filter while this one's
    // is being read.
    this.applied.set(undefined);
    const saved = userId && (await this.userSettingsService.getSetting(userId, setting));
    // Runs without a user or a saved setting too, since readers wait for a defined filter; both
    // cases give a new one.
    this.applied.set(this.read(saved || null));
  }

  apply(filter: ReviewsListFilter): void {
    const { userId } = this.permissionsService;
    this.applied.set(filter);
    if (userId) void this.userSettingsService.saveSetting(userId, setting, JSON.stringify(filter));
  }

  private read(text: string | null): ReviewsListFilter {
    // Saved fields go over the defaults, so a text that lacks a field, say 'tags', still yields a
    // complete filter.
    const filter = { ...newReviewsFilter(), ...readStored<Partial<ReviewsListFilter>>(text) };
    // JSON has no dates, so they come back as text and must be made into dates again.
    const [startDate, endDate] = [new Date(filter.startDate), new Date(filter.endDate)];
    // One unreadable date discards the whole saved filter, not just the time.
    return isValid(startDate) && isValid(endDate) ? { ...filter, startDate, endDate } : newReviewsFilter();
  }
}
