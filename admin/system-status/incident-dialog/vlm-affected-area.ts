/*
 * Shows the components of an area in a menu and switches their levels directly on the records it
 * is given. These belong to the incident in the dialog, so a save sends the changes without an
 * event from here. Every switch goes through one private method that keeps the resolved flag in
 * step.
 */
import { Component, input } from '@angular/core';
import { VlmDropdownMenuBlack } from '@client/kit/inputs/dropdowns/vlm-dropdown-menu-black';
import { VlmItemsSlot } from '@client/kit/popups/vlm-items-slot';
import type { AppComponentStatus } from '../app-status';
import { AppStatusLevel } from '../app-status';
import { VlmStatusLevel } from '../vlm-status-level';

/**
 * Leaves out hasResolved, which only set() may derive.
 */
type Flags = Partial<Pick<AppComponentStatus, 'hasWarning' | 'hasCritical'>>;

/** A menu to say what an incident does to the components of an area. It changes the records that it is given. */
@Component({
  selector: 'vlm-affected-area',
  imports: [VlmDropdownMenuBlack, VlmItemsSlot, VlmStatusLevel],
  templateUrl: './vlm-affected-area.html',
  styleUrl: './vlm-affected-area.scss',
})
export class VlmAffectedArea {
  readonly name = input.required<string>();
  readonly components = input.required<readonly AppComponentStatus[]>();

  protected readonly AppStatusLevel = AppStatusLevel;

  /**
   * Counts a component with both levels once. It is a method and not a computed, which would keep
   * its old count, as changes within the records notify no signal.
   */
  protected getAffected(): number {
    return this.components().filter(({ hasWarning, hasCritical }) => hasWarning || hasCritical).length;
  }

  /**
   * Clears both levels; pressed again it changes nothing.
   */
  protected toggleResolved(component: AppComponentStatus): void {
    this.set(component, { hasWarning: false, hasCritical: false });
  }

  /**
   * Leaves critical as it is, as both levels can hold at once.
   */
  protected toggleWarning(component: AppComponentStatus): void {
    this.set(component, { hasWarning: !component.hasWarning });
  }

  protected toggleCritical(component: AppComponentStatus): void {
    this.set(component, { hasCritical: !component.hasCritical });
  }

  /**
   * Flags that are not given stay, so resolved must be worked out after the merge: taking critical
   * from a component that also has a warning leaves it unresolved.
   */
  private set(component: AppComponentStatus, flags: Flags): void {
    Object.assign(component, flags);
    component.hasResolved = !component.hasWarning && !component.hasCritical;
  }
}
