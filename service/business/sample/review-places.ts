import type { ReviewPlace } from '../review-records.ts';

const place = (name: string, address: string, city: string, zipCode: string, storeCode = ''): ReviewPlace => ({
  ...{ name, address, city, zipCode, storeCode },
  state: 'MD',
});

/** The businesses that the practice has entered at Google and Facebook. */
export const reviewPlaces: Record<string, ReviewPlace> = {
  north: place('Harbor Dental North', '12 Mill Lane', 'Baltimore', '21201', 'HD-N'),
  south: place('Harbor Dental South', '480 Quay Street', 'Annapolis', '21401', 'HD-S'),
  kids: place('Harbor Dental Kids', '3 Lighthouse Road', 'Baltimore', '21224'),
};
