import { Component, computed, input } from '@angular/core';

const colors = ['blue-06', 'red-07', 'green-06', 'gray-07', 'teal-06', 'orange-06', 'blue-07', 'gray-08'];

/** A circle with a contact's initials, in a colour that the contact keeps on every screen. */
@Component({
  selector: 'vlm-contact-face',
  template: '{{ initials() }}',
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      width: 34px;
      height: 34px;
      place-items: center;
      border-radius: 50%;
      color: var(--color-white);
      font-size: var(--text-sm);
      font-weight: 700;
      line-height: 1;
      text-transform: uppercase;
      user-select: none;
    }
  `,
  // The name stands beside it.
  host: { 'aria-hidden': 'true', '[style.background]': 'color()' },
})
export class VlmContactFace {
  /** Empty for a contact known by the number alone. */
  readonly name = input<string | null>();
  readonly contactId = input<ContactId>();

  protected readonly initials = computed(() => {
    const words = (this.name() ?? '').split(/\s+/).filter((word) => /^\p{L}/u.test(word));
    return [words[0], ...words.slice(1).slice(-1)].map((word) => [...(word ?? '?')][0]).join('');
  });
  protected readonly color = computed(() => `var(--color-${colors[(this.contactId() ?? 0) % colors.length]})`);
}
