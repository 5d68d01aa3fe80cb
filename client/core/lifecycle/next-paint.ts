/** Ends when what is drawn by now is on the screen. A page that is out of sight shows nothing, and is not waited for. */
export function nextPaint(): Promise<void> {
  return new Promise((resolve) => {
    if (document.hidden) setTimeout(resolve);
    else requestAnimationFrame(() => setTimeout(resolve));
  });
}
