/**
 * Sorts average scores into sentiment classes and holds the name, colour and icon for three of
 * them.
 */
export interface ReviewSentiment {
  name: string;
  color: string;
  icon: string;
}

/**
 * Has no entry for 'empty', so a lookup with that class gives undefined.
 */
export const reviewSentiments: Readonly<Record<string, ReviewSentiment>> = {
  positive: { name: 'Positive', color: 'var(--color-green-04)', icon: 'fa-face-grin-beam' },
  neutral: { name: 'Neutral', color: 'var(--color-orange-04)', icon: 'fa-face-meh' },
  negative: { name: 'Negative', color: 'var(--color-red-05)', icon: 'fa-face-frown-slight' },
};

export type SentimentClass = 'positive' | 'neutral' | 'negative' | 'empty';

/** What an average score says, as it reads with one decimal. */
export function sentimentClass(score: number | null | undefined): SentimentClass {
  // 3.96 becomes 4 and is positive, 2.94 becomes 2.9 and is negative; null and 0.04 both end at 0,
  // which is 'empty'.
  const rounded = Math.round((score ?? 0) * 10) / 10;
  if (!rounded) return 'empty';
  if (rounded >= 4) return 'positive';
  return rounded >= 3 ? 'neutral' : 'negative';
}
