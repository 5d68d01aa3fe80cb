/*
 * Shows the linked state and runs the switch-off that its parent hands in as a function. A click
 * sets a busy flag that disables the button, waits for the answer, and emits onUnlinked only when
 * that answer is true.
 */
import { Component, input, output, signal } from '@angular/core';

/** Says that a feature is set up, and switches it off. */
@Component({
  selector: 'vlm-unlink-badge',
  template: `
    <span><i class="fas fa-link" aria-hidden="true"></i> Linked</span>
    <button type="button" class="vlm-link" [disabled]="isBusy()" (click)="ask()">Unlink</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      margin-bottom: var(--space-4);
    }

    span {
      padding: var(--space-1) var(--space-3);
      border-radius: var(--radius-pill);
      background: var(--color-green-02);
      color: var(--color-green-08);
      font-size: var(--text-sm);
      font-weight: 700;
    }
  `,
})
export class UnlinkBadge {
  /** Asks first; true when the feature is off. */
  readonly unlink = input.required<() => Promise<boolean>>();
  readonly onUnlinked = output();
  protected readonly isBusy = signal(false);

  protected async ask(): Promise<void> {
    this.isBusy.set(true);
    // The first call reads the input signal, the second runs the function it holds. On false the
    // parent is told nothing.
    const isUnlinked = await this.unlink()();
    this.isBusy.set(false);
    if (isUnlinked) this.onUnlinked.emit();
  }
}
