/**
 * The tests' document waits for its frames by the timers that a spec may just have faked. One that is asked for then
 * never comes, nor does any after it, also in later specs; so these frames come by timers of their own.
 */
globalThis.requestAnimationFrame = (draw) => window.setTimeout(() => draw(performance.now()), 16);
globalThis.cancelAnimationFrame = (frame) => window.clearTimeout(frame);
