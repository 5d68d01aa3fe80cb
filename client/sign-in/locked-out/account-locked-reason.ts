/** Why the service has locked an account. An account without a reason has only not been set up yet. */
export const AccountLockedReason = { TrafficFilters: 1, Temporary: 2, UnderReview: 3 } as const;
