/** A part of a whole in percent, without one 0. */
export const share = (part: number, whole: number) =>
  whole > 0 ? Math.min(Math.max((part / whole) * 100, 0), 100) : 0;
