import type { SmsChatIconSize } from '../sms-chat-settings';

/** How large the chat icon is drawn, as a share of its smallest size. */
const scales: Record<SmsChatIconSize, number> = { small: 1, medium: 1.1485, large: 1.296 };
const DEFAULT_SCALE_FACTOR = 1;

export const iconScale = (size: string): number => scales[size as SmsChatIconSize] ?? DEFAULT_SCALE_FACTOR;
