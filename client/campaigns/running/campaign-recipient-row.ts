import { Component, computed, inject, input, output } from '@angular/core';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { SendingRecipient } from './campaign-sender';

/** One recipient, drawn anew by itself: many of them change within a second. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- an entry of a native list
  selector: 'li[vlmCampaignRecipient]',
  imports: [TelPipe],
  template: `
    @let action = recipient().state() === 'sent' ? 'Sent' : 'Send';
    <button
      type="button"
      [disabled]="recipient().state() !== 'waiting'"
      [attr.aria-label]="action + ' to ' + name()"
      (click)="press($event)"
    >
      {{ action }}
    </button>
    <span class="vlm-numbers">{{ recipient().recipientPhone | vlmTel }}</span>
    <span>{{ recipient().recipientName }}</span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 76px 130px minmax(0, 1fr);
      align-items: center;
      gap: var(--space-3);
      min-height: 48px;
      padding: var(--space-1) var(--space-3);
      border-top: 1px solid var(--line);
      overflow-wrap: anywhere;
    }

    :host(.sent) {
      opacity: 0.4;
    }

    button {
      height: var(--control-sm);
      padding: 0;
      border: 1px solid var(--accent);
      border-radius: var(--radius-sm);
      background: var(--surface);
      color: var(--accent);
      font-weight: 700;

      &:hover:not(:disabled) {
        background: var(--accent-soft);
      }

      &:disabled {
        border-color: var(--line);
        color: var(--text-muted);
      }
    }

    @media (width <= 576px) {
      :host {
        grid-template-columns: 76px minmax(0, 1fr);
        row-gap: 0;
      }

      button {
        grid-row: span 2;
        height: var(--control);
      }
    }
  `,
  host: { '[class.sent]': "recipient().state() === 'sent'" },
})
export class CampaignRecipientRow {
  readonly recipient = input.required<SendingRecipient>();
  readonly send = output();
  readonly name = computed(
    () => this.recipient().recipientName || this.telPipe.transform(this.recipient().recipientPhone),
  );
  private readonly telPipe = inject(TelPipe);

  /** Only from the keyboard the focus goes on to the next row, where one more Enter texts whoever is there. */
  protected press({ currentTarget, detail }: MouseEvent): void {
    this.send.emit();
    const isByMouse = detail > 0;
    if (isByMouse) return;
    const button = currentTarget as HTMLButtonElement;
    const buttons = [...button.closest('.recipients')!.querySelectorAll<HTMLButtonElement>('button:enabled')];
    buttons[buttons.indexOf(button) + 1]?.focus();
  }
}
