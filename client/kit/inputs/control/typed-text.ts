/** What is typed here only finds something. */
const finders = '[role="searchbox"], [role="combobox"], nav *';
const textOf = (field: Element) => ('value' in field ? String(field.value) : field.textContent);

/** Remembers what stood in the fields into which a user types. */
export class TypedText {
  private readonly before = new Map<Element, string>();
  private readonly changes: (() => boolean)[] = [];

  /** Called before a field changes by its user's typing, pasting or deleting. */
  note(field: EventTarget | null): void {
    if (!(field instanceof Element) || field.matches(finders) || this.before.has(field)) return;
    this.before.set(field, textOf(field));
  }

  /** For a control that takes more than what is typed, such as files. */
  follow(isChanged: () => boolean): void {
    this.changes.push(isChanged);
  }

  /** Whether a field holds another text than before. */
  isLeft(): boolean {
    return (
      this.changes.some((isChanged) => isChanged()) || [...this.before].some(([field, text]) => textOf(field) !== text)
    );
  }
}
