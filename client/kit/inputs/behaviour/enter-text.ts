export type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** Puts a text into a box in the way a user does, so that every kind of form binding hears of it. */
export function enterText(box: TextBox, text: string): void {
  box.value = text;
  box.dispatchEvent(new Event('input', { bubbles: true }));
}
