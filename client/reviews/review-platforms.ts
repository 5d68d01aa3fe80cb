/** Where reviews are left. */
export interface ReviewPlatform {
  platformId: number;
  /** The id that filters name it by. */
  platformFilterId: number;
  code: string;
  name: string;
  /** File names in `vlm-assets/images/reviews/`. */
  icon: string;
  logo: string;
  color: string;
  /** The longest public reply. */
  maxResponseLength?: number;
}

/** In the order in which they are offered. */
export const reviewPlatforms: Readonly<Record<'google' | 'facebook', ReviewPlatform>> = {
  google: {
    platformId: 2,
    platformFilterId: 2,
    code: 'google',
    name: 'Google',
    icon: 'google.svg',
    logo: 'google_logo.svg',
    color: 'var(--color-orange-04)',
    maxResponseLength: 4096,
  },
  facebook: {
    platformId: 1,
    platformFilterId: 1,
    code: 'facebook',
    name: 'Facebook',
    icon: 'facebook.svg',
    logo: 'facebook_logo.svg',
    color: '#0172AC',
    maxResponseLength: 8000,
  },
};

/** The business's own page, where contacts leave feedback that is answered by text. */
export const velmoraPlatform: ReviewPlatform = {
  platformId: 0,
  platformFilterId: 0,
  code: 'velmora',
  name: 'Velmora',
  icon: 'velmora-icon.svg',
  logo: 'velmora-logo.svg',
  color: 'var(--color-green-04)',
};

export const reviewImage = (file: string) => `vlm-assets/images/reviews/${file}`;

export function findPlatform(id: number): ReviewPlatform | undefined {
  return [...Object.values(reviewPlatforms), velmoraPlatform].find(({ platformId }) => platformId === id);
}
