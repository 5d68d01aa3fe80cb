import { Service } from '@angular/core';

const black = true;
const white = false;

/** Whether text on a coloured ground is to be black or white. */
@Service()
export class ColorUtilService {
  readonly black = black;
  readonly white = white;

  /** Answers for the theme's own colours, whose values only the page's styles know. */
  readonly defColorsMap: Readonly<Record<string, boolean>> = {
    'var(--color-gray-07)': white,
    'var(--color-teal-08)': white,
    'var(--color-blue-06)': white,
    'var(--color-teal-04)': black,
    'var(--color-green-04)': black,
    'var(--color-green-07)': white,
    'var(--color-orange-04)': white,
    'var(--color-red-05)': white,
    'var(--color-red-08)': white,
    'var(--color-gray-06)': white,
  };

  /** True for black text, false for white, which is also the answer for an unreadable colour. */
  contrastingColour(colour: string): boolean {
    const known = this.defColorsMap[colour];
    if (known !== undefined) return known;
    const rgb = this.hexToRGB(colour);
    if (!rgb) return white;
    const luminance = 0.2126 * this.colourMod(rgb.r) + 0.7152 * this.colourMod(rgb.g) + 0.0722 * this.colourMod(rgb.b);
    return 1.05 / (luminance + 0.05) > 2.5 ? white : black;
  }

  hexToRGB(colour: string): { r: number; g: number; b: number } | null {
    const full = colour.replace(/^#?([\da-f])([\da-f])([\da-f])$/i, '$1$1$2$2$3$3');
    const [, r, g, b] = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(full) ?? [];
    return r && g && b ? { r: parseInt(r, 16), g: parseInt(g, 16), b: parseInt(b, 16) } : null;
  }

  /** The linear value of an sRGB channel. */
  colourMod(channel: number): number {
    const s = channel / 255;
    return s < 0.03928 ? s / 12.92 : ((s + 0.055) / 1.055) ** 2.4;
  }
}
