import { Component, computed, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval, map } from 'rxjs';

/** Leads away from a code that was sent, once more than a minute has passed: before, the service sends no other one. */
@Component({
  selector: 'vlm-resend-link',
  template: `
    <button
      type="button"
      [attr.aria-disabled]="!isOver60Sec()"
      [title]="isOver60Sec() ? '' : 'Available one minute after the code was sent'"
      (click)="click()"
    >
      <ng-content />
    </button>
  `,
  styles: `
    button {
      padding: var(--space-1) 0;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--accent);
      font-weight: 700;

      &:hover {
        text-decoration: underline;
      }

      &[aria-disabled='true'] {
        color: var(--text-muted);
        text-decoration: none;
        cursor: default;
      }
    }

    @media (width <= 576px) {
      button {
        min-height: 44px;
      }
    }
  `,
})
export class ResendLink {
  readonly sendDate = input.required<Date>();
  readonly press = output();

  private readonly now = toSignal(interval(1000).pipe(map(() => Date.now())), { initialValue: 0 });
  protected readonly isOver60Sec = computed(() => this.now() - this.sendDate().getTime() > 60_000);

  protected click(): void {
    if (this.isOver60Sec()) this.press.emit();
  }
}
