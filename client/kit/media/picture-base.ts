import { computed, Directive, input, linkedSignal } from '@angular/core';

/** A person's picture or, without one that loads, their initials. */
@Directive()
export abstract class PictureBase {
  readonly picture = input<string | null>();
  readonly firstName = input<string | null>();
  readonly lastName = input<string | null>();
  /** Further classes of the initials' block. */
  readonly className = input<string>();

  readonly isPictureExist = linkedSignal(() => !!this.picture());
  readonly shortLetters = computed(() =>
    this.names()
      .map((name) => [...name][0])
      .join(''),
  );
  /** The style class of picture and initials. */
  protected abstract readonly block: string;
  protected readonly fullName = computed(() => this.names().join(' '));
  private readonly names = computed(() => [this.firstName(), this.lastName()].filter((name) => !!name) as string[]);
}
