import type { StoredFile } from '../records.ts';

function picture(id: string, caption: string, hue: number): StoredFile {
  const data = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="480" viewBox="0 0 640 480">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="hsl(${hue} 45% 82%)"/>
<stop offset="1" stop-color="hsl(${hue} 40% 58%)"/></linearGradient></defs>
<rect width="640" height="480" fill="url(#g)"/>
<text x="320" y="256" font-family="sans-serif" font-size="40" text-anchor="middle" fill="#fff">${caption}</text></svg>`;
  return { id: `${id}.svg`, mimeType: 'image/svg+xml', data: Buffer.from(data) };
}

/** What comes with a contact's location. */
export const mapPicture = picture('map', 'Map', 130);

export const pictures = [
  picture('insurance-front', 'Insurance card, front', 185),
  picture('insurance-back', 'Insurance card, back', 200),
  picture('referral', 'Referral', 260),
  picture('x-ray', 'X-ray', 220),
  picture('smile', 'Before and after', 20),
];
