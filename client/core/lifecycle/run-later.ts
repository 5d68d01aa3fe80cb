/** Runs the callback once, after the caller's step and what it caused at once. */
export function runLater(callback: () => void): void {
  setTimeout(callback);
}
