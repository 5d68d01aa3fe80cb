import { booleanAttribute, computed, Directive, input, output } from '@angular/core';

/** Shows whether a section is collapsed and asks its screen for the opposite. */
@Directive()
export abstract class CollapseTogglerBase {
  /** The section's, or that of its row. */
  readonly name = input.required<string>();
  readonly isCollapsed = input(false, { transform: booleanAttribute });
  readonly onToggle = output<boolean>();
  protected readonly title = computed(() => `${this.isCollapsed() ? 'Expand' : 'Collapse'} ${this.name()}`);

  toggleCollapse(): void {
    this.onToggle.emit(!this.isCollapsed());
  }
}
