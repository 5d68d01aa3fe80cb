interface TypedText {
  /** Called before a field changes by its user's typing, pasting or deleting. */
  note(field: EventTarget | null): void;
  /** Whether a field holds another text than before. */
  isLeft(): boolean;
}

/** What is typed here only finds something. */
const finders = '[role="searchbox"], [role="combobox"], nav *';
const textOf = (field: Element) => ('value' in field ? String(field.value) : field.textContent);

/** Remembers what stood in the fields into which a user types. */
export function typedText(): TypedText {
  const before = new Map<Element, string>();
  return {
    note: (field) => {
      if (field instanceof Element && !field.matches(finders) && !before.has(field)) before.set(field, textOf(field));
    },
    isLeft: () => [...before].some(([field, text]) => textOf(field) !== text),
  };
}
