/** The class that colours a rating; a recommendation by thumb counts as the best or the worst. */
export function ratingColor(rating: number | null | undefined): 'low' | 'middle' | 'high' | '' {
  if (rating == null) return '';
  if (rating === THUMB_UP || rating >= 4) return 'high';
  return rating > 2 ? 'middle' : 'low';
}

export const THUMB_UP = -2;
export const THUMB_DOWN = -1;
