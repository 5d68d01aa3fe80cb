import { booleanAttribute, Directive, input, output } from '@angular/core';

/** Shows whether a section is collapsed and asks its screen for the opposite. */
@Directive()
export abstract class CollapseTogglerBase {
  /** The section's, or that of its row. */
  readonly name = input.required<string>();
  readonly isCollapsed = input(false, { transform: booleanAttribute });
  readonly onToggle = output<boolean>();

  /** The name of the toggler's style classes. */
  protected abstract readonly block: string;
  protected abstract readonly icons: readonly string[];

  toggleCollapse(): void {
    this.onToggle.emit(!this.isCollapsed());
  }
}
