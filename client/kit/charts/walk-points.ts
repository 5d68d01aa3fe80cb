/** The point to which a key leads from another one; none for other keys. */
export function walkPoints(key: string, from: number | undefined, last: number): number | undefined {
  const places: Record<string, number> = {
    ArrowLeft: Math.max((from ?? last + 1) - 1, 0),
    ArrowRight: Math.min((from ?? -1) + 1, last),
    Home: 0,
    End: last,
  };
  return places[key];
}
