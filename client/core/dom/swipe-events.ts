/** Shorter or slower moves are no swipes. */
const MIN_DISTANCE = 40;
const MIN_PIXELS_PER_MS = 0.3;

/**
 * Turns quick moves of one finger into the events "swipedown", "swipeup", "swipeleft" and "swiperight", which bubble
 * from the touched element. A move that scrolls something is no swipe.
 */
export function raiseSwipeEvents(document: Document): void {
  let start: { x: number; y: number; time: number } | undefined;

  document.addEventListener(
    'touchstart',
    ({ touches, timeStamp }) => {
      const [touch, ...others] = touches;
      start = touch && !others.length ? { x: touch.clientX, y: touch.clientY, time: timeStamp } : undefined;
    },
    { passive: true },
  );
  document.addEventListener('scroll', () => (start = undefined), { capture: true, passive: true });
  document.addEventListener('touchend', ({ target, changedTouches: [touch], timeStamp }) => {
    if (!start || !touch) return;
    const [right, down] = [touch.clientX - start.x, touch.clientY - start.y];
    const distance = Math.max(Math.abs(right), Math.abs(down));
    const isQuick = distance >= MIN_DISTANCE && distance >= MIN_PIXELS_PER_MS * (timeStamp - start.time);
    start = undefined;
    if (!isQuick) return;
    const direction = Math.abs(down) > Math.abs(right) ? (down > 0 ? 'down' : 'up') : right > 0 ? 'right' : 'left';
    target?.dispatchEvent(new Event(`swipe${direction}`, { bubbles: true }));
  });
}
