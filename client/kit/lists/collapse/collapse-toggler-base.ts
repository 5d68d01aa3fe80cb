import { booleanAttribute, Directive, input, output } from '@angular/core';

/** Shows whether a section is collapsed and asks its screen for the opposite. */
@Directive()
export abstract class CollapseTogglerBase {
  readonly isCollapsed = input(false, { transform: booleanAttribute });
  readonly onToggle = output<boolean>();

  /** The name of the toggler's style classes. */
  protected abstract readonly block: string;
  protected abstract readonly icons: readonly string[];

  toggleCollapse(): void {
    this.onToggle.emit(!this.isCollapsed());
  }
}
