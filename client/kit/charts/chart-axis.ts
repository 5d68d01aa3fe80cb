/** Whole or round numbers from 0 up to the value, few enough to be read. */
export function axisTicks(highest: number, most = 6): number[] {
  const least = Math.max(highest, 1) / most;
  const power = 10 ** Math.floor(Math.log10(least));
  const step = Math.max([1, 2, 5, 10].map((digit) => digit * power).find((size) => size >= least) ?? least, 1);
  return Array.from({ length: Math.ceil(Math.max(highest, 1) / step) + 1 }, (_, i) => i * step);
}
