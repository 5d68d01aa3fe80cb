/** Hue in degrees; saturation and brightness from 0 to 1. */
export interface Hsv {
  hue: number;
  saturation: number;
  brightness: number;
}

/** Colours are "#" with 3 or 6 hexadecimal digits. */
export type Hex = string;

export function isHex(digits: string): boolean {
  return /^(?:[\da-f]{3}){1,2}$/i.test(digits);
}

export function toHex({ hue, saturation, brightness }: Hsv): Hex {
  const channels = [5, 3, 1].map((offset) => {
    const k = (offset + hue / 60) % 6;
    const value = brightness - brightness * saturation * Math.max(0, Math.min(k, 4 - k, 1));
    return Math.round(255 * value)
      .toString(16)
      .padStart(2, '0');
  });
  return `#${channels.join('')}`;
}

export function toHsv(hex: Hex): Hsv {
  const digits = hex.slice(1).replace(/^(.)(.)(.)$/, '$1$1$2$2$3$3');
  const [r, g, b] = [0, 2, 4].map((at) => parseInt(digits.slice(at, at + 2), 16) / 255);
  const brightness = Math.max(r, g, b);
  const range = brightness - Math.min(r, g, b);
  const sextant =
    range === 0 ? 0 : brightness === r ? (g - b) / range : brightness === g ? 2 + (b - r) / range : 4 + (r - g) / range;
  return { hue: (sextant * 60 + 360) % 360, saturation: brightness && range / brightness, brightness };
}
