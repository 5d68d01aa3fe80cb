/** The keyboard is on the screen, where it covers half of the page: the focus goes to a text only when its user taps it. */
export function hasTouchKeyboard(): boolean {
  return window.matchMedia('(pointer: coarse)').matches;
}
