/** Keeps what a test provokes, told by a part of its text, out of the output; all other warnings and errors show. */
export function provoked(...texts: string[]): void {
  const { warn, error } = console;
  for (const print of [warn, error]) {
    vi.spyOn(console, print === warn ? 'warn' : 'error').mockImplementation((...entries: unknown[]) => {
      const entry = entries.join(' ');
      if (!texts.some((text) => entry.includes(text))) print(...entries);
    });
  }
}
