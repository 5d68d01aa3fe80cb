/** Nothing has a place in the tests' document, so whatever waits until it comes into sight is there at once. */
globalThis.IntersectionObserver = class {
  constructor(private readonly callback: (entries: object[]) => void) {}
  observe = (): void => this.callback([{ isIntersecting: true }]);
  disconnect = (): void => undefined;
} as unknown as typeof IntersectionObserver;

/** Nor can anything there be resized. */
globalThis.ResizeObserver = class {
  observe = (): void => undefined;
  disconnect = (): void => undefined;
} as unknown as typeof ResizeObserver;
