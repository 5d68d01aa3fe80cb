/** Keeps what a test provokes, told by a part of its text, out of the output; all other warnings and errors show. */
export function provoked(...texts: string[]): void {
  for (const level of ['warn', 'error'] as const) {
    const print = console[level];
    vi.spyOn(console, level).mockImplementation((...entries: unknown[]) => {
      const entry = entries.join(' ');
      if (!texts.some((text) => entry.includes(text))) print(...entries);
    });
  }
}
