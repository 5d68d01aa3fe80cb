/** A time in minutes, as exact as it matters. */
export function durationText(minutes: number | null): string {
  if (minutes === null) return '––';
  if (minutes < 60) return `${Math.round(minutes)} min`;
  const hours = minutes / 60;
  return hours < 48 ? `${hours.toFixed(1)} hours` : `${(hours / 24).toFixed(1)} days`;
}
