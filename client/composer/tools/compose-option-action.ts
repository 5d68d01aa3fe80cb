/*
 * Names the tools of a composer by number and decides which of them are offered. `offeredActions`
 * weighs the host's config against the features of account and dashboard, and returns a set for
 * callers to ask.
 */
import type { ComposeConfig } from '../compose-config';

/** What the option list of a composer can do. */
export const ComposeOptionAction = {
  OpenTemplate: 0,
  OpenAttachments: 1,
  OpenSignature: 2,
  OpenMergeFields: 3,
  OpenLink: 4,
  RequestReview: 5,
  RequestPayment: 6,
  RequestLocation: 7,
  OpenSchedule: 8,
  /** Not offered. */
  Translation: 9,
} as const;
/**
 * The union of the numbers above, so a value from outside the table does not compile.
 */
export type ComposeOptionAction = (typeof ComposeOptionAction)[keyof typeof ComposeOptionAction];

/** What the account and the dashboard allow besides the host's wishes. */
export interface ComposeFeatures {
  isAttachmentsAllowed: boolean;
  reviewsEnabled: boolean;
  isFeatureAuthviaEnabled: boolean;
}

/**
 * Templates, signature and schedule are offered unless the config hides them; merge fields and
 * links need to be switched on. With an empty config and all features false, the set holds 0, 2
 * and 8.
 */
export function offeredActions(config: ComposeConfig, features: ComposeFeatures): ReadonlySet<ComposeOptionAction> {
  const { isAttachmentsAllowed, reviewsEnabled, isFeatureAuthviaEnabled } = features;
  const conditions: [ComposeOptionAction, boolean | undefined][] = [
    [ComposeOptionAction.OpenTemplate, !config.hideTemplates],
    [ComposeOptionAction.OpenAttachments, isAttachmentsAllowed && !config.attachments?.hidden],
    [ComposeOptionAction.OpenSignature, !config.hideSignature],
    [ComposeOptionAction.OpenMergeFields, config.mergeFields?.enabled],
    [ComposeOptionAction.OpenLink, config.linkSharing?.enabled],
    [ComposeOptionAction.RequestReview, config.reviewsFields?.enabled && reviewsEnabled],
    [ComposeOptionAction.RequestPayment, isFeatureAuthviaEnabled && config.hasPayments],
    [ComposeOptionAction.RequestLocation, config.hasLocationRequest],
    [ComposeOptionAction.OpenSchedule, !config.schedule?.hidden],
  ];
  // A condition that is undefined counts as not offered. An action without a row above, such as
  // `Translation`, cannot get into the set.
  return new Set(conditions.filter(([, isOffered]) => isOffered).map(([action]) => action));
}
