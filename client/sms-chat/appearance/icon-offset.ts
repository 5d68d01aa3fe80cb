import { iconScale } from '../preview/icon-size';
import type { SmsChatIconSize } from '../sms-chat-settings';

const BASE_ICON_SIZE_PX = 54;
const DEFAULT_ICON_SIZE: SmsChatIconSize = 'medium';

const sizes: readonly string[] = ['small', 'medium', 'large'] satisfies SmsChatIconSize[];

export const validateIconSize = (size: string | null | undefined): SmsChatIconSize =>
  sizes.includes(size ?? '') ? (size as SmsChatIconSize) : DEFAULT_ICON_SIZE;

/** The icon is scaled around its middle: so far do its edges move out. */
const growth = (size: SmsChatIconSize) => (BASE_ICON_SIZE_PX * (iconScale(size) - 1)) / 2;

/** Takes away what adding and subtracting fractions leaves behind. */
const exact = (pixels: number) => Number(pixels.toFixed(4));

/** The distance from the window's edge that the website's styles need, for one that is seen. */
export const visualToCssOffset = (offset: number, size: SmsChatIconSize): number => exact(offset + growth(size));

/** The reverse. An offset of 0 is none at any size. */
export const convertStoredOffsetToVisual = (offset: number, size: SmsChatIconSize): number =>
  offset === 0 ? 0 : exact(offset - growth(size));
